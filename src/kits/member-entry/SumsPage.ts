import { ServicePage } from '../../app/service-page'
import type { MemberCard } from '../../core/members'
import type { SumInsuredOption } from '../../core/sums'
import { deductibles } from '../quoting/deductibles'
import { chosenCover, isThirdPlan, sumOptions, sumsFor, sumsSold } from '../quoting/product'
import type { MemberEntryDefinition } from './definition'

/** For a sum that is not sold without a medical examination. */
const UNDERWRITING =
  'Regret we cannot process proposal further on app as it requires medical underwriting. Please contact our nearest Branch office.'

/** For `sumRefusal`: the third plan needs a medical examination, and is refused in quick quotes, too. */
export const thirdPlanRefusal = (option: SumInsuredOption) => (isThirdPlan(option) ? UNDERWRITING : undefined)

/** What the others can have beside the proposer: the same sum, or one of the two below it. */
export function nearSelf(options: SumInsuredOption[], self?: MemberCard): SumInsuredOption[] {
  if (!self) return options
  const highest = options.findIndex(({ sicode }) => sicode === self.insuredCode)
  return options.slice(Math.max(0, highest - 2), highest + 1)
}

/** The kind of policy, and the sums that it insures people for. */
export abstract class SumsPage extends ServicePage {
  abstract readonly definition: MemberEntryDefinition

  protected readonly sale = this.app.session.sale
  protected chosenType = ''
  /** The choice for the family, while nobody is insured whose card could hold it. */
  protected wished = { sum: '', deductible: '0', plan: '' }

  /** The premiums are worked out on the phone, from age bands. */
  get isQuickQuote() {
    return !!this.definition.bands
  }

  get PolicyTypeSelected(): string {
    return this.definition.typeOf?.(this.membersInsured) ?? this.chosenType
  }

  /** Whether everybody has a sum insured of their own, or all have one; with "none" another page asks. */
  get sums(): 'own' | 'one' | 'none' {
    return this.definition.sums ?? (this.individual ? 'own' : 'one')
  }

  get individual() {
    return this.PolicyTypeSelected === this.definition.policyTypes.individual
  }

  get membersInsured() {
    return this.sale.insured
  }

  /** The sums insured on offer. Where everybody has a sum of their own, `choices` has those for one person. */
  get sumInsuredOptions(): SumInsuredOption[] {
    const { app, definition, individual, sums, plan } = this
    const options = sumOptions(app, definition, individual, plan)
    return sums === 'own' ? options : this.sold(options)
  }

  /** Those that this agent sells. A quick quote shows every sum. */
  private sold(options: SumInsuredOption[]) {
    return this.isQuickQuote ? options : sumsSold(this.app, this.definition, options)
  }

  /** What a member can be insured for. */
  choices(code: string): SumInsuredOption[] {
    const { definition, isQuickQuote, sumInsuredOptions: options } = this
    const self = code === 'SELF' ? undefined : this.membersInsured[0]
    const usual = isQuickQuote ? options : nearSelf(options, self)
    return this.sold(sumsFor(definition, definition.choices?.(options, self, code) ?? usual, code))
  }

  optionOf(code: string) {
    return this.sumInsuredOptions.find(({ sicode }) => sicode === code)
  }

  deductiblesOf(code: string) {
    return deductibles(this.definition.plans?.(this.app) ?? [], code)
  }

  /** The plan of the sums chosen so far: it may have been changed beside the premiums. */
  protected get plan() {
    return this.membersInsured[0]?.insuredPlanTypeText ?? this.wished.plan
  }
  /** The common sum insured: that of the persons, once there are any. */
  get familySlide() {
    return this.membersInsured[0]?.insuredCode ?? this.wished.sum
  }
  /** What the family pays itself first. */
  get selectdeductSumInsured() {
    return this.membersInsured[0]?.DeductibleDiscount ?? this.wished.deductible
  }
  set selectdeductSumInsured(deductible) {
    this.insureAll(this.familySlide, deductible)
  }

  /** Insures everybody for the same sum. */
  protected insureAll(sum: string, deductible = '0') {
    this.wished = { sum, deductible, plan: this.plan }
    for (const card of this.membersInsured) this.insureFor(card, sum, deductible)
  }

  protected insureFor(card: MemberCard, insuredCode: string, DeductibleDiscount: string) {
    const option = this.optionOf(insuredCode)
    // Whoever keeps the sum keeps its plan, which may have been chosen beside the premiums.
    const isKept = card.detailsSaved && card.insuredCode === insuredCode
    const cover = option && !isKept && chosenCover(this.definition, option, this.individual)
    Object.assign(card, cover, { DeductibleDiscount })
  }

  selectFamilyInsuredSum(code: string) {
    const option = this.optionOf(code)
    if (option && !this.isRefused(option)) this.insureAll(option.sicode)
  }

  /** Tells why a sum cannot be chosen. */
  protected isRefused(option: SumInsuredOption, field = 'slide'): boolean {
    const { needsExamination, sumRefusal } = this.definition
    const refusal =
      !this.isQuickQuote && needsExamination?.(option) ? UNDERWRITING : sumRefusal?.(option, this)
    if (refusal) this.app.service.showToast({ toast: refusal, field })
    return !!refusal
  }
}
