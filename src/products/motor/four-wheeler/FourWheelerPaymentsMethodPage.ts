import { type PaymentDefinition, PaymentPage } from '../../../kits/payment/PaymentPage'

export class FourWheelerPaymentsMethodPage extends PaymentPage {
  readonly definition: PaymentDefinition = {
    caption: 'Car',
    service: 'FourWPayment.svc',
    resultPage: 'FourwheelerPaymentSuccessPage',
    editsContact: true,
    noEmail: 'Enter email id',
    withoutEnach: true,
    returnFolder: 'any',
  }
}
