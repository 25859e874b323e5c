import type { App } from '../../app/app'

/** The zone of a pincode, by the lists that come with the app; nothing where they do not know it. */
export const zoneOf = ({ store }: App, pincode = '') =>
  pincode.length === 6
    ? ['1', '2', '3'].find(zone => store.get(`hor_premium_zone_${zone}`)?.includes(pincode))
    : undefined
