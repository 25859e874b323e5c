import { ChoicePage } from '../../kits/mandate/ChoicePage'
import { lunorInstalments } from './payments'

export class NewDisclaimerLunorPage extends ChoicePage {
  readonly definition = { ...lunorInstalments, followUpPage: 'NonDirEnachPaymentSuccessLunorPage' }
}
