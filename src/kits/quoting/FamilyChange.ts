import type { App } from '../../app/app'
import type { MemberCard } from '../../core/members'
import type { Sale } from '../../core/sale'
import { type SumInsuredOption, sumOf } from '../../core/sums'
import { copy, Watched } from '../../core/watched'
import { withDeductibles } from './deductibles'
import { changeSum, removalRefusal } from './member-sums'
import { chosenCover, type QuotedProduct } from './product'

/** The page with the premiums, on which the members are changed. */
interface Quote {
  readonly definition: QuotedProduct
  readonly floater: boolean
  readonly sumInsuredOptions: SumInsuredOption[]
  /** The sums insured to which a member can change. */
  offeredTo(member: MemberCard, members: MemberCard[]): SumInsuredOption[]
}

/** Changes the insured persons and their sums beside the premiums: a draft, until a new quote takes it over. */
export class FamilyChange extends Watched {
  editing = false
  /** The persons under change. */
  members: MemberCard[] = []
  /** The persons as they came from the page before. A lost deductible comes back with a sum that offers it. */
  readonly entered: MemberCard[]

  constructor(
    private readonly app: App,
    private readonly sale: Sale,
    private readonly quote: Quote,
  ) {
    super()
    this.entered = copy(sale.insured)
  }

  edit() {
    this.members = copy(this.sale.insured)
    this.editing = true
  }

  removeMember(member: MemberCard) {
    const others = this.members.filter(other => other !== member)
    const { definition, floater } = this.quote
    const refusal = removalRefusal(this.members, floater) ?? definition.removalRefusal?.(others)
    if (refusal) this.app.service.showToast(refusal)
    else this.members = others
  }

  insurenceAmtToShow(member: MemberCard): SumInsuredOption[] {
    return this.quote.offeredTo(member, this.members)
  }

  selectedMemberValue(member: MemberCard, code: string) {
    changeSum(member, this.members, code, this.quote.sumInsuredOptions)
  }

  /** The common sum insured, which may belong to another plan. */
  changePlan(code: string) {
    const { definition, floater, sumInsuredOptions } = this.quote
    const option = sumOf(sumInsuredOptions, { ...this.members[0], insuredCode: code })
    if (!option) return
    const titles = this.members.map(({ title }) => title)
    // A family can always go back to the plan that it came with.
    const entered = this.entered.filter(({ title }) => titles.includes(title))
    const refusal = definition.planRefusal?.(option, entered)
    if (refusal) return this.app.service.showToast({ toast: refusal, field: 'plan' })
    for (const member of this.members) Object.assign(member, chosenCover(definition, option, !floater))
  }

  /** Makes the draft the family of the sale. False where the agent was told why it cannot be. */
  take(): boolean {
    const { app, sale, quote, entered } = this
    const refusal = quote.definition.familyRefusal?.(this.members, app)
    if (refusal) app.service.showToast(refusal)
    if (refusal) return false
    const changed = withDeductibles(this.members, entered, quote.definition.plans?.(app))
    const changeOf = (card: MemberCard) => changed.find(({ title }) => title === card.title)
    for (const card of sale.insured) Object.assign(card, changeOf(card))
    // Last, because the drafts may still name a nominee who leaves.
    for (const card of sale.insured) if (!changeOf(card)) sale.remove(card)
    this.editing = false
    return true
  }
}
