import { PreviousPolicy } from '../../PreviousPolicy'
import { offlineBike } from './vehicle'

export class TwOfflineClaimBonusPage extends PreviousPolicy {
  readonly vehicle = offlineBike

  override onProceedClick() {
    return this.app.nav.push(this.vehicle.pages.covers)
  }
}
