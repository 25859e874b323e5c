import type { PaymentDefinition } from '../../../kits/payment/PaymentPage'
import type { Attempt } from '../../../kits/payment/UnknownOutcomes'
import { AccidentPayment, accidentPayments } from '../AccidentPayment'

export class PaCrPaymentMethodPage extends AccidentPayment {
  readonly definition: PaymentDefinition = {
    ...accidentPayments,
    resultPage: 'PaCrPaymentSuccessPage',
  }

  /** A premium from the agent's float is told of on the other sale's page. */
  protected override resultPage(road: Attempt['road']) {
    return road === 'float' ? 'PaPaymentSuccessPage' : super.resultPage(road)
  }
}
