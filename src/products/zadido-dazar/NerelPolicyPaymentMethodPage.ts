import { PaymentPage } from '../../kits/payment/PaymentPage'
import { zadido } from './product'

export class NerelPolicyPaymentMethodPage extends PaymentPage {
  readonly definition = {
    caption: zadido.title,
    service: 'HNRPayment.svc',
    resultPage: 'NerelPaymentSuceesPage',
    financingName: 'ZadidoDazar',
  }
}
