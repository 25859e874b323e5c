import type { MemberCard } from '../../core/members'
import { type SumInsuredOption, sumOf } from '../../core/sums'
import { isWithoutDeductible } from '../proposal/priced'
import { withDeductibles } from '../quoting/deductibles'
import { changeSum, removalRefusal, sumsFor } from '../quoting/member-sums'
import { chosenCover, sumsSold } from '../quoting/product'
import { everySum } from '../quoting/series'
import type { BuyingParameters } from './BuyingPage'
import { PricingPage } from './PricingPage'

/** Shows the premiums, and lets the members be changed beside them. */
export abstract class PlanSelectionPage<
  Params extends BuyingParameters = BuyingParameters,
> extends PricingPage<Params> {
  static override view = () => import('./PlanSelectionView.vue')

  /** The members as they came from the page before. */
  protected entered: MemberCard[] = []
  /** The members under edit; a new quote takes them over. */
  tempMemberArray: MemberCard[] = []
  editing = false
  /** Members can be taken out beside the premiums. */
  readonly canRemove: boolean = true

  override load() {
    super.load()
    this.entered = this.membersInsured
  }

  /** One sum insured counts for everybody, and is changed for all together. */
  get sharesSum() {
    return this.floater || this.definition.sums === 'one'
  }

  /** The premiums on show do not have the deductible that was chosen with the members. */
  get losesDeductible() {
    const isChosen = this.entered.some(({ DeductibleDiscount }) => Number(DeductibleDiscount))
    return isChosen && this.cardsOnShow.some(card => isWithoutDeductible(this.definition.product, card))
  }

  edit() {
    this.tempMemberArray = JSON.parse(JSON.stringify(this.membersInsured))
    this.editing = true
  }

  removeMember(member: MemberCard) {
    const refusal = removalRefusal(this.tempMemberArray, this.floater)
    if (refusal) this.app.service.showToast(refusal)
    else this.tempMemberArray = this.tempMemberArray.filter(other => other !== member)
  }

  /**
   * A family shares the proposer's sum, and the limits of its oldest member. In an individual policy the
   * others have no more than the proposer, and not much less.
   */
  insurenceAmtToShow(member: MemberCard): SumInsuredOption[] {
    const { app, definition, sharesSum, tempMemberArray: members } = this
    const sums = sumsFor(member, members, sumsSold(app, definition, this.sumInsuredOptions))
    const near = member === members[0] ? sums : sums.slice(-3)
    return near.filter(
      option =>
        option.title === this.optionOf(option.sicode)?.title &&
        !this.membersRefusal(option, sharesSum ? members : [member], members[0]),
    )
  }

  /** Of plans that share the code of a sum, the members' own. */
  private optionOf(insuredCode: string) {
    return sumOf(this.sumInsuredOptions, { ...this.tempMemberArray[0], insuredCode })
  }

  selectedMemberValue(member: MemberCard, code: string) {
    changeSum(member, this.tempMemberArray, code, this.sumInsuredOptions)
  }

  /** The common sum insured, which may belong to another plan. */
  changePlan(code: string) {
    const option = this.optionOf(code)
    if (!option) return
    const cover = chosenCover(this.definition, option, !this.floater)
    const titles = this.tempMemberArray.map(({ title }) => title)
    // A family can always go back to the plan that it came with.
    const entered = this.entered.filter(({ title }) => titles.includes(title))
    const refusal = this.definition.planRefusal?.(option, entered)
    if (refusal) return this.app.service.showToast({ toast: refusal, field: 'plan' })
    for (const member of this.tempMemberArray) Object.assign(member, cover)
  }

  /** Takes the edited members over. Within the same plan and family every sum is priced already. */
  generateQuote() {
    const wrong = this.wrongSum()
    if (wrong) {
      const toast = `Please Check the Sum Insured for member ${wrong.title}`
      return this.app.service.showToast({ toast, field: wrong.title })
    }
    const before = this.membersInsured
    const after = withDeductibles(this.tempMemberArray, this.entered, this.definition.plans?.(this.app))
    const isPriced =
      this.floater &&
      this.definition.series === everySum &&
      !this.incomplete &&
      !this.refusal &&
      before.length === after.length &&
      before[0].insuredPlanTypeText === after[0].insuredPlanTypeText &&
      before[0].DeductibleDiscount === after[0].DeductibleDiscount
    this.membersInsured = after
    this.editing = false
    if (!isPriced) this.loadDisplayMemberData()
    if (this.floater) this.showTab(this.terms[0])
    this.showOwnSum()
  }

  /** Somebody of an individual policy whose sum does not go with the others any more. */
  private wrongSum() {
    if (this.floater || !this.definition.memberSums) return undefined
    return this.tempMemberArray.find(
      member => !this.insurenceAmtToShow(member).some(({ sicode }) => sicode === member.insuredCode),
    )
  }
}
