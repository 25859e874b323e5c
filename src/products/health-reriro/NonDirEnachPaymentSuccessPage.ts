import { FollowUpPage } from '../../kits/mandate/FollowUpPage'
import { reriroInstalments } from './payments'

export class NonDirEnachPaymentSuccessPage extends FollowUpPage {
  readonly definition = reriroInstalments
}
