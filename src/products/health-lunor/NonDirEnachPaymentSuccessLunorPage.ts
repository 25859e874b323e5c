import { FollowUpPage } from '../../kits/mandate/FollowUpPage'
import { lunorInstalments } from './instalments'

export class NonDirEnachPaymentSuccessLunorPage extends FollowUpPage {
  readonly definition = lunorInstalments
}
