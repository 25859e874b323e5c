import { StandingPage } from '../../kits/mandate/StandingPage'
import { rellowPayments } from './payments'

export class HrwOldDisclaimerPage extends StandingPage {
  readonly definition = rellowPayments

  protected override address() {
    return this.mandateAddress('PGRequest', this.selectedValue, { isOpt_enach: 'N' })
  }
}
