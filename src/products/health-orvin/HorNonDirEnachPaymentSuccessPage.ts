import { FollowUpPage } from '../../kits/mandate/FollowUpPage'
import { orvinPayments } from './payments'

export class HorNonDirEnachPaymentSuccessPage extends FollowUpPage {
  readonly definition = orvinPayments
}
