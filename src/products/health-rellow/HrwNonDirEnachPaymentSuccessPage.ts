import { FollowUpPage } from '../../kits/mandate/FollowUpPage'
import { rellowPayments } from './payments'

export class HrwNonDirEnachPaymentSuccessPage extends FollowUpPage {
  readonly definition = rellowPayments
}
