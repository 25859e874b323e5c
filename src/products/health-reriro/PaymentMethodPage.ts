import { PaymentPage } from '../../kits/payment/PaymentPage'

export class PaymentMethodPage extends PaymentPage {
  readonly definition = {
    service: 'Payment.svc',
    resultPage: 'PaymentSuccessPage',
    financingName: 'HealthReriro',
  }
}
