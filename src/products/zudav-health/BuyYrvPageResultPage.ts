import type { MemberCard } from '../../core/members'
import { PlanSelectionPage } from '../../kits/plans/PlanSelectionPage'
import { zudavPlans } from './plans'

export class BuyYrvPageResultPage extends PlanSelectionPage {
  readonly definition = zudavPlans

  /** Covers belong to a plan: another one begins on the member page. */
  override offeredTo(member: MemberCard, members: MemberCard[]) {
    const plan = member.insuredPlanTypeText
    return super.offeredTo(member, members).filter(({ title }) => title.toUpperCase() === plan)
  }
}
