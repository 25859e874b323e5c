import { Page } from '../../app/page'

/** Says that the payment went through, but that the policy is still to come. */
export class CbPaymentFailurePage extends Page {
  static override view = () => import('./PolicyPendingView.vue')

  goToBuyNow() {
    return this.app.nav.begin('CbPincodePage')
  }
}
