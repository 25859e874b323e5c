import { ChoicePage } from '../../kits/mandate/ChoicePage'
import { orvinPayments } from './payments'

export class NewhorDisclaimerPage extends ChoicePage {
  readonly definition = { ...orvinPayments, followUpPage: 'HorNonDirEnachPaymentSuccessPage' }
}
