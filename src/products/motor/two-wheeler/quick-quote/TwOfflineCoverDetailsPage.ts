import { VehicleCovers } from '../../VehicleCovers'
import { twoWheeler } from '../vehicle'

export class TwOfflineCoverDetailsPage extends VehicleCovers {
  readonly vehicle = twoWheeler

  protected override get atFirst() {
    return { odCheck: false }
  }

  override onProceedClick() {
    return this.app.nav.push('TwOfflineBuyDetailsPage')
  }
}
