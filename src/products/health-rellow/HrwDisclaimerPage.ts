import { ChoicePage } from '../../kits/mandate/ChoicePage'
import { rellowPayments } from './payments'

export class HrwDisclaimerPage extends ChoicePage {
  readonly definition = { ...rellowPayments, followUpPage: 'HrwNonDirEnachPaymentSuccessPage' }
  /** To choose a standing instruction is to authorise it. */
  override selectedValue = 'Y'
}
