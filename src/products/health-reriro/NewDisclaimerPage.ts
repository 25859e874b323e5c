import { ChoicePage } from '../../kits/mandate/ChoicePage'
import { reriroInstalments } from './payments'

export class NewDisclaimerPage extends ChoicePage {
  readonly definition = { ...reriroInstalments, followUpPage: 'NonDirEnachPaymentSuccessPage' }
}
