import { PaymentPage } from '../../kits/payment/PaymentPage'

export class PaymentMethodLunorPage extends PaymentPage {
  readonly definition = {
    service: 'HUPayment.svc',
    resultPage: 'PaymentSuccessLunorPage',
    financingName: 'HealthLunor',
  }
}
