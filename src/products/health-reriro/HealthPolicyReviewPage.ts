import { Page } from '../../app/page'
import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'

interface ReadyToPay {
  memberDetails: MemberCard[]
  planCardDetails: PlanCard
}

/** A last look at a proposal before its payment. */
export class HealthPolicyReviewPage extends Page<ReadyToPay> {
  static override view = () => import('./PolicyReviewView.vue')

  proceedMemberDetailsPage() {
    const { memberDetails, planCardDetails } = this.params
    return this.app.nav.push('PaymentMethodPage', { memberDetails, planCardDetails })
  }
}
