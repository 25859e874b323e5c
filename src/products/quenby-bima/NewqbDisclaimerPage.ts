import { ChoicePage } from '../../kits/mandate/ChoicePage'
import { quenbyPayments } from './payments'

export class NewqbDisclaimerPage extends ChoicePage {
  readonly definition = { ...quenbyPayments, followUpPage: 'QbNonDirEnachPaymentSuccessPage' }
}
