import type { PaymentDefinition } from '../../../kits/payment/PaymentPage'
import { AccidentPayment, accidentPayments } from '../AccidentPayment'

export class PaCrPaymentMethodPage extends AccidentPayment {
  readonly definition: PaymentDefinition = {
    ...accidentPayments,
    resultPage: 'PaCrPaymentSuccessPage',
    floatResultPage: 'PaPaymentSuccessPage',
  }
}
