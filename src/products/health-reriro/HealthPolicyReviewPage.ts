import { Page } from '../../app/page'

/** A last look at a proposal before its payment. */
export class HealthPolicyReviewPage extends Page {
  static override view = () => import('./PolicyReviewView.vue')
  readonly sale = this.app.session.sale

  proceedMemberDetailsPage() {
    return this.app.nav.push('PaymentMethodPage')
  }
}
