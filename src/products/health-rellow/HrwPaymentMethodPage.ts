import { PaymentPage } from '../../kits/payment/PaymentPage'
import { rellowPayments } from './payments'

export class HrwPaymentMethodPage extends PaymentPage {
  readonly definition = {
    ...rellowPayments,
    editsContact: true,
    withoutEnach: true,
    floatPopup: true,
  } as const
}
