import type { Answer } from '../../core/answer'
import { type Details, endsSession } from '../../kits/payment/outcome'
import { type PaymentDefinition, PaymentPage } from '../../kits/payment/PaymentPage'

export class TpaymentmethodPage extends PaymentPage {
  readonly definition: PaymentDefinition = {
    caption: 'Zelmar Top-up',
    service: 'Payment.svc',
    resultPage: 'TpaymentsuccessPage',
    strictCheque: true,
  }

  protected override showUnpaid(answer: Answer<Details> | undefined) {
    return endsSession(answer) ? this.signInAgain(answer) : super.showUnpaid(answer)
  }
}
