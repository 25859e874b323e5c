import { type StandingDefinition, StandingPage } from '../../kits/mandate/StandingPage'
import { rellowPayments } from './payments'

export class HrwOldDisclaimerPage extends StandingPage {
  readonly definition: StandingDefinition = { ...rellowPayments, asksTerms: true }

  protected override address() {
    return this.mandateAddress('PGRequest', this.selectedValue, { isOpt_enach: 'N' })
  }
}
