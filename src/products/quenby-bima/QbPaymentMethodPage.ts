import { INVALID_MOBILE } from '../../kits/payment/contact'
import { PaymentPage } from '../../kits/payment/PaymentPage'
import { quenbyPayments } from './payments'
import { isMadeUp, MADE_UP } from './product'

export class QbPaymentMethodPage extends PaymentPage {
  readonly definition = { ...quenbyPayments, editsContact: true } as const

  /** A made-up number gets a toast of its own, even if it is no valid mobile number either. */
  protected override linkRefusal() {
    const refusal = super.linkRefusal()
    const isOther = refusal && refusal.toast !== INVALID_MOBILE
    return isMadeUp(this.mobile) && !isOther ? { field: 'mobile', toast: MADE_UP } : refusal
  }
}
