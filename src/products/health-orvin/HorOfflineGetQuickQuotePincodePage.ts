import { PincodePage } from '../../kits/pincode/PincodePage'
import { zoneOf } from './zones'

/** Finds the zone in the lists that come with the app. */
export class HorOfflineGetQuickQuotePincodePage extends PincodePage {
  readonly definition = { product: 'Health Orvin', title: 'Get a quick quote', next: 'HorOfflineBuyPage' }
  override readonly menu = false

  override get zone() {
    return zoneOf(this.app, this.home.pincode) ?? ''
  }
  override get isPinValid() {
    return !!this.zone
  }

  protected override async changePinCode() {
    if (this.home.pincode?.length === 6 && !this.zone)
      this.showServicePopup('No details found. Please re-check entered pin code.')
  }
}
