import { PaymentPage } from '../../kits/payment/PaymentPage'
import { lunorPayments } from './payments'

export class PaymentMethodLunorPage extends PaymentPage {
  readonly definition = { ...lunorPayments, financingName: 'HealthLunor' }
}
