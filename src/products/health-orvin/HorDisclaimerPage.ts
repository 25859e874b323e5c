import { StandingPage } from '../../kits/mandate/StandingPage'
import { orvinPayments } from './payments'

export class HorDisclaimerPage extends StandingPage {
  readonly definition = orvinPayments
}
