import { VehicleDetails } from '../../VehicleDetails'
import { offlineBike } from './vehicle'

export class TwOfflineBikeDetailsPage extends VehicleDetails {
  readonly vehicle = offlineBike

  /** Nobody who is not signed in can look a pincode up. */
  override async changePinCode() {
    if (!this.home.pincode.startsWith('0')) return
    this.home.pincode = ''
    this.app.service.showToast({ toast: "Pincode doesn't start from zero", field: 'pincode' })
  }

  override onProceedClick() {
    return this.app.nav.push(this.vehicle.pages.previousPolicy)
  }
}
