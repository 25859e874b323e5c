import { Page } from '../../app/page'

/** Tells of a payment whose policy is still to come. */
export class CbPaymentFailurePage extends Page {
  static override view = () => import('./PolicyPendingView.vue')

  goToBuyNow() {
    this.app.service.startJourney()
    return this.app.nav.push('CbPincodePage')
  }
}
