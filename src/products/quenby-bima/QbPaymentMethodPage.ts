import { PaymentPage } from '../../kits/payment/PaymentPage'
import { quenbyPayments } from './payments'
import { isMadeUp, MADE_UP } from './product'

export class QbPaymentMethodPage extends PaymentPage {
  readonly definition = { ...quenbyPayments, editsContact: true } as const

  protected override linkRefusal() {
    return super.linkRefusal() ?? (isMadeUp(this.mobile) ? { field: 'mobile', toast: MADE_UP } : undefined)
  }
}
