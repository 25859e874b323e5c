import { figure } from '../../../core/amounts'
import { type PaymentDefinition, PaymentPage } from '../../../kits/payment/PaymentPage'

export class TwPaymentMethodPage extends PaymentPage {
  readonly definition: PaymentDefinition = {
    caption: 'Two-wheeler',
    service: 'MotorPayment.svc',
    resultPage: 'TwPaymentSuccessPage',
    editsContact: true,
    withoutEnach: true,
  }

  /** No cheques for bikes. */
  override get offers() {
    return { ...super.offers, cheque: false }
  }

  override get amount() {
    return String(Math.round(figure(super.amount)))
  }
}
