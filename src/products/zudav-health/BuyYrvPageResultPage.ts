import type { MemberCard } from '../../core/members'
import { PlanSelectionPage } from '../../kits/plans/PlanSelectionPage'
import { zudavPlans } from './plans'

export class BuyYrvPageResultPage extends PlanSelectionPage {
  readonly definition = zudavPlans

  /** The covers were chosen for one plan: to change it, the agent has to go back to the member page. */
  override offeredTo(member: MemberCard, members: MemberCard[]) {
    const plan = member.insuredPlanTypeText
    return super.offeredTo(member, members).filter(({ title }) => title.toUpperCase() === plan)
  }
}
