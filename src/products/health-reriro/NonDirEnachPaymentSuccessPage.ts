import { FollowUpPage } from '../../kits/mandate/FollowUpPage'
import { reriroPayments } from './payments'

export class NonDirEnachPaymentSuccessPage extends FollowUpPage {
  readonly definition = reriroPayments
}
