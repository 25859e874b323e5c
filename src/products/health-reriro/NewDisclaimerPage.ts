import { ChoicePage } from '../../kits/mandate/ChoicePage'
import { reriroPayments } from './payments'

export class NewDisclaimerPage extends ChoicePage {
  readonly definition = { ...reriroPayments, followUpPage: 'NonDirEnachPaymentSuccessPage' }
}
