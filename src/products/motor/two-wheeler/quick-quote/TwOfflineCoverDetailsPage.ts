import { VehicleCovers } from '../../VehicleCovers'
import { offlineBike } from './vehicle'

export class TwOfflineCoverDetailsPage extends VehicleCovers {
  readonly vehicle = offlineBike

  override onProceedClick() {
    return this.app.nav.push(this.vehicle.pages.quote)
  }
}
