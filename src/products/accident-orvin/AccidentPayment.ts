import { figure } from '../../core/amounts'
import type { Answer } from '../../core/answer'
import { TOO_LITTLE, tooLittle } from '../../kits/payment/financing'
import type { Details } from '../../kits/payment/outcome'
import { type PaymentDefinition, PaymentPage } from '../../kits/payment/PaymentPage'

export const accidentPayments = {
  caption: 'Accident Orvin',
  service: 'Payment.svc',
  strictCheque: true,
  withoutEnach: true,
  staysAfterFailure: true,
} satisfies Partial<PaymentDefinition>

/** Takes the whole premium, or its first instalment: the insurer collects the later ones. */
export abstract class AccidentPayment extends PaymentPage {
  protected override showUnpaid(answer: Answer<Details> | undefined) {
    return answer?.ReturnCode === '500' ? this.openResult('pending', answer.Data) : super.showUnpaid(answer)
  }

  /** A premium that is too low for financing is refused before any name is asked for. */
  override async sendFibePaymentLink() {
    if (tooLittle(figure(this.amount))) this.app.service.showToast(TOO_LITTLE)
    else await super.sendFibePaymentLink()
  }
}
