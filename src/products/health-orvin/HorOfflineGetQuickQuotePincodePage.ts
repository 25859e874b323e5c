import { PincodePage } from '../../kits/pincode/PincodePage'

/** Finds the zone in the lists that come with the app. */
export class HorOfflineGetQuickQuotePincodePage extends PincodePage {
  readonly definition = { product: 'Health Orvin', title: 'Get a quick quote', next: 'HorOfflineBuyPage' }

  override get isPinValid() {
    return !!this.home.zone
  }

  protected override async changePinCode() {
    const { home, app } = this
    const { pincode } = home
    const isWhole = pincode.length === 6
    const isIn = (zone: string) => app.store.get(`hor_premium_zone_${zone}`)?.includes(pincode)
    home.zone = (isWhole && ['1', '2', '3'].find(isIn)) || ''
    // Not even an unknown pincode is priced for the last one's zone.
    if (isWhole) Object.assign(app.service.HOR_Add, home)
    if (isWhole && !home.zone) {
      this.showServicePopup('No details found. Please re-check entered pin code.')
    }
  }
}
