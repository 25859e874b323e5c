import type { MemberCard } from '../../core/members'
import { PlanSelectionPage } from '../../kits/plans/PlanSelectionPage'
import { coversFor, optionRefusal } from './family'
import { HealthYRVService } from './HealthYRVService'
import { zudavPlans } from './plans'

export class BuyYrvPageResultPage extends PlanSelectionPage {
  readonly definition = zudavPlans

  /** Covers belong to a plan: another one begins on the member page. */
  override insurenceAmtToShow(member: MemberCard) {
    const plan = member.insuredPlanTypeText
    return super.insurenceAmtToShow(member).filter(({ title }) => title.toUpperCase() === plan)
  }

  override generateQuote() {
    const { covers } = this.app.ofSale(HealthYRVService)
    const members = this.tempMemberArray
    const refusal = optionRefusal(coversFor(covers, members), members)
    if (refusal) this.app.service.showToast(refusal)
    else super.generateQuote()
  }

  override loadDisplayMemberData() {
    const memory = this.app.ofSale(HealthYRVService)
    memory.covers = coversFor(memory.covers, this.membersInsured)
    return super.loadDisplayMemberData()
  }
}
