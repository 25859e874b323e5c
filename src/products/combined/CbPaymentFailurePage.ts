import { Page } from '../../app/page'

/** Tells of a payment whose policy is still to come. */
export class CbPaymentFailurePage extends Page {
  static override view = () => import('./PolicyPendingView.vue')

  goToBuyNow() {
    return this.app.nav.begin('CbPincodePage')
  }
}
