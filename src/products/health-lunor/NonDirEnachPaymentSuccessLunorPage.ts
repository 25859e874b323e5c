import { FollowUpPage } from '../../kits/mandate/FollowUpPage'
import { lunorInstalments } from './payments'

export class NonDirEnachPaymentSuccessLunorPage extends FollowUpPage {
  readonly definition = lunorInstalments
}
