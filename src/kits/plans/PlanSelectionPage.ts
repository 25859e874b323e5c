import type { MemberCard } from '../../core/members'
import { coverOf, type SumInsuredOption } from '../../core/sums'
import { changeSum, sumsFor } from '../quoting/member-sums'
import { everySum } from '../quoting/series'
import { PricingPage } from './PricingPage'

/** Shows the premiums, and lets the members be changed beside them. */
export abstract class PlanSelectionPage extends PricingPage {
  static override view = () => import('./PlanSelectionView.vue')

  /** The members under edit; a new quote takes them over. */
  tempMemberArray: MemberCard[] = []
  editing = false

  edit() {
    this.tempMemberArray = JSON.parse(JSON.stringify(this.membersInsured))
    this.editing = true
  }

  removeMember(member: MemberCard) {
    if (this.floater && this.tempMemberArray.length <= 2) {
      this.app.service.showToast('Minimum two beneficiaries are required for FLOATER policy.')
    } else {
      this.tempMemberArray = this.tempMemberArray.filter(other => other !== member)
    }
  }

  /** A family shares the proposer's sum, and the limits of its oldest member. */
  insurenceAmtToShow(member: MemberCard): SumInsuredOption[] {
    const insured = this.floater ? this.tempMemberArray : [member]
    return sumsFor(member, this.tempMemberArray, this.sumInsuredOptions).filter(
      option => option.sicode === member.insuredCode || !this.isTooHigh(option, insured),
    )
  }

  selectedMemberValue(member: MemberCard, code: string) {
    changeSum(member, this.tempMemberArray, code, this.sumInsuredOptions)
  }

  /** The family's sum insured, which may belong to another plan. */
  changePlan(code: string) {
    const option = this.sumInsuredOptions.find(({ sicode }) => sicode === code)
    if (!option) return
    const cover = coverOf(option)
    const refusal = this.definition.planRefusal?.(cover.insuredPlanTypeText, this.tempMemberArray)
    if (refusal) return this.app.service.showToast(refusal)
    for (const member of this.tempMemberArray) {
      // Each plan has deductibles of its own.
      if (member.insuredPlanTypeText !== cover.insuredPlanTypeText) member.DeductibleDiscount = '0'
      Object.assign(member, cover)
    }
  }

  /** Takes the edited members over. Within the same plan and family every sum is priced already. */
  generateQuote() {
    const [before, after] = [this.membersInsured, this.tempMemberArray]
    const isPriced =
      this.floater &&
      this.definition.series === everySum &&
      !this.incomplete &&
      before.length === after.length &&
      before[0].insuredPlanTypeText === after[0].insuredPlanTypeText
    this.membersInsured = after
    this.editing = false
    if (!isPriced) this.loadDisplayMemberData()
    if (this.floater) this.showTab(this.terms[0])
  }
}
