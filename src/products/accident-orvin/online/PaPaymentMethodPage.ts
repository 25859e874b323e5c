import type { PaymentDefinition } from '../../../kits/payment/PaymentPage'
import { AccidentPayment, accidentPayments } from '../AccidentPayment'

export class PaPaymentMethodPage extends AccidentPayment {
  readonly definition: PaymentDefinition = {
    ...accidentPayments,
    resultPage: 'PaPaymentSuccessPage',
    financingName: 'PersonalAccident',
  }
}
