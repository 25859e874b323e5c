import { FollowUpPage } from '../../kits/mandate/FollowUpPage'
import { quenbyPayments } from './payments'

export class QbNonDirEnachPaymentSuccessPage extends FollowUpPage {
  readonly definition = quenbyPayments
}
