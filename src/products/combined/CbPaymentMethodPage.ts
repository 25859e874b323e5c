import { type PaymentDefinition, PaymentPage } from '../../kits/payment/PaymentPage'
import { combinedPayments } from './payments'

export class CbPaymentMethodPage extends PaymentPage {
  readonly definition: PaymentDefinition = {
    ...combinedPayments,
    editsContact: true,
    withoutEnach: true,
    returnFolder: 'any',
  }

  protected override linkRefusal() {
    const refusal = super.linkRefusal()
    return this.email.trim() ? refusal : { toast: 'Enter email id', field: 'email' }
  }
}
