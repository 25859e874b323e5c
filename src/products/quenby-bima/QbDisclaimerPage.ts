import { StandingPage } from '../../kits/mandate/StandingPage'
import { quenbyPayments } from './payments'

export class QbDisclaimerPage extends StandingPage {
  readonly definition = quenbyPayments
}
