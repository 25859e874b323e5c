import { StandingPage } from '../../kits/mandate/StandingPage'
import { lunorInstalments } from './payments'

export class DisclaimerLunorPage extends StandingPage {
  readonly definition = lunorInstalments

  /** The instruction is given as a bank mandate. */
  protected override address() {
    return this.mandateAddress('PGRequestEnach', this.selectedValue, { isOpt_enach: 'Y' })
  }
}
