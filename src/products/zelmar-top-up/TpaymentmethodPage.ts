import { type PaymentDefinition, PaymentPage } from '../../kits/payment/PaymentPage'

export class TpaymentmethodPage extends PaymentPage {
  readonly definition: PaymentDefinition = {
    caption: 'Zelmar Top-up',
    service: 'Payment.svc',
    resultPage: 'TpaymentsuccessPage',
    strictCheque: true,
  }
}
