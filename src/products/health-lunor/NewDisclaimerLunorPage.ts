import { ChoicePage } from '../../kits/mandate/ChoicePage'
import { lunorInstalments } from './instalments'

export class NewDisclaimerLunorPage extends ChoicePage {
  readonly definition = { ...lunorInstalments, followUpPage: 'NonDirEnachPaymentSuccessLunorPage' }
}
