import { Page } from '../../app/page'

/** A last look at a proposal before its payment. */
export class HealthPolicyReviewPage extends Page {
  static override view = () => import('./PolicyReviewView.vue')
  readonly purchase = this.app.session.sale.purchase

  proceedMemberDetailsPage() {
    return this.app.nav.push('PaymentMethodPage')
  }
}
