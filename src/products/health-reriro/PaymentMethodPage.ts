import { PaymentPage } from '../../kits/payment/PaymentPage'
import { reriroPayments } from './payments'

export class PaymentMethodPage extends PaymentPage {
  readonly definition = { ...reriroPayments, financingName: 'HealthReriro' }
}
