import { noAnswers } from '../../answers'
import { VehicleCovers } from '../../VehicleCovers'
import { twoWheeler } from '../vehicle'

export class TwOfflineCoverDetailsPage extends VehicleCovers {
  readonly vehicle = twoWheeler

  override load() {
    this.form = { ...noAnswers().coverdetails, odCheck: false }
  }

  override onProceedClick() {
    return this.app.nav.push('TwOfflineBuyDetailsPage')
  }
}
