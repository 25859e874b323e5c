import type { Vehicle } from '../../definition'
import { VehicleJourney } from '../../VehicleJourney'
import { twoWheeler } from '../vehicle'

/** Apart from the journey of whoever is signed in. */
class OfflineBike extends VehicleJourney {}

/** A bike on the way to the examples. Nothing that is entered is checked or sent. */
export const offlineBike: Vehicle = {
  ...twoWheeler,
  Journey: OfflineBike,
  pages: {
    ...twoWheeler.pages,
    details: 'TwOfflineBikeDetailsPage',
    previousPolicy: 'TwOfflineClaimBonusPage',
    covers: 'TwOfflineCoverDetailsPage',
    quote: 'TwOfflineBuyDetailsPage',
  },
}
