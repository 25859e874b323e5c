import { StandingPage } from '../../kits/mandate/StandingPage'
import { reriroPayments } from './payments'

export class DisclaimerPage extends StandingPage {
  readonly definition = reriroPayments
}
