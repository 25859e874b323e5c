import { type PaymentDefinition, PaymentPage } from '../../kits/payment/PaymentPage'
import { combinedPayments } from './payments'

export class CbPaymentMethodPage extends PaymentPage {
  readonly definition: PaymentDefinition = {
    ...combinedPayments,
    editsContact: true,
    noEmail: 'Enter email id',
    withoutEnach: true,
    returnFolder: 'any',
  }
}
