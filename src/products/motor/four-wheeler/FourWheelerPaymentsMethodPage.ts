import { type PaymentDefinition, PaymentPage } from '../../../kits/payment/PaymentPage'

export class FourWheelerPaymentsMethodPage extends PaymentPage {
  readonly definition: PaymentDefinition = {
    caption: 'Car',
    service: 'FourWPayment.svc',
    resultPage: 'FourwheelerPaymentSuccessPage',
    editsContact: true,
    withoutEnach: true,
    returnFolder: 'any',
  }

  protected override linkRefusal() {
    const refusal = super.linkRefusal()
    return refusal?.toast === 'Please enter email' ? { ...refusal, toast: 'Enter email id' } : refusal
  }
}
