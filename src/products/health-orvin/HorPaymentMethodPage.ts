import { PaymentPage } from '../../kits/payment/PaymentPage'
import { orvinPayments } from './payments'

export class HorPaymentMethodPage extends PaymentPage {
  readonly definition = { ...orvinPayments, financingName: 'HealthOrvin', editsContact: true } as const
}
