import { ServicePage } from '../../app/service-page'
import type { MemberCard } from '../../core/members'
import { Purchase } from '../../core/sale'
import type { SumInsuredOption } from '../../core/sums'
import { deductibles } from '../quoting/deductibles'
import { isThirdPlan, sumOptions, sumsSold } from '../quoting/product'
import type { MemberEntryDefinition } from './definition'
import { insured, memberCards, withQuoted } from './members'

export interface MemberEntryParams {
  /** A quote made before signing in; its members come first. */
  preLoginData?: MemberCard[][]
  preLoginQuickQuoteData?: MemberCard[][]
}

/** For a sum that is not sold without a medical examination. */
export const UNDERWRITING =
  'Regret we cannot process proposal further on app as it requires medical underwriting. Please contact our nearest Branch office.'

/** Where not even a quick quote is for the third plan. */
export const thirdPlanRefusal = (option: SumInsuredOption) => (isThirdPlan(option) ? UNDERWRITING : undefined)

/** No more than the proposer has, and not much less. */
export function nearSelf(options: SumInsuredOption[], self?: MemberCard): SumInsuredOption[] {
  if (!self) return options
  const highest = options.findIndex(({ sicode }) => sicode === self.insuredCode)
  return options.slice(Math.max(0, highest - 2), highest + 1)
}

/** The kind of policy, the people it can insure and the sums that it can insure them for. */
export abstract class CoverPage extends ServicePage<MemberEntryParams> {
  abstract readonly definition: MemberEntryDefinition

  protected chosenType = ''
  /** A card for each person who can be insured. */
  membersShow: MemberCard[] = []
  /** The family's sum insured and deductible, on a floater. */
  familySlide = ''
  selectdeductSumInsured = '0'

  override load() {
    const { individual, floater } = this.definition.policyTypes
    this.startAs(this.quoted[0]?.PolicyType === individual ? individual : floater)
    const { session } = this.app
    const hasSum = !this.isQuickQuote && this.sums === 'one' && session.get('familysumQQ') === 'true'
    if (!hasSum) return
    this.selectFamilyInsuredSum(session.get('familySumAmtQQ') ?? '')
    // It belongs to this quote, and so does what there is to say about it.
    session.set('familysumQQ', '')
  }

  /** Whom the quote was for that goes on here, the proposer first. */
  protected get quoted(): MemberCard[] {
    return (this.params.preLoginQuickQuoteData ?? this.params.preLoginData)?.[0] ?? []
  }

  /** The same person in that quote. */
  quotedAs(card: MemberCard): MemberCard | undefined {
    const isRelated = ({ code }: MemberCard) => code === card.code
    return this.quoted.filter(isRelated)[this.membersShow.filter(isRelated).indexOf(card)]
  }

  private startAs(type: string, unselected?: number) {
    const { app, definition } = this
    this.chosenType = type
    // One sum for all stands under both types, and so does whatever another page asks for.
    if (!definition.sums) this.familySlide = ''
    if (definition.sums !== 'none') this.selectdeductSumInsured = '0'
    // Further relations stay where nobody was insured.
    const shown = unselected ? [] : this.membersShow.filter(card => card.showFamilyMemberOnScreen)
    this.membersShow = []
    const relations = definition.relations(app, this.individual, unselected) ?? []
    this.membersShow = withQuoted(memberCards(relations, this.emptyCard), this.quoted, this.emptyCard)
    this.show([...shown, ...this.quoted].map(({ code }) => code))
  }

  /** Brings relations onto the page. */
  protected show(codes: string[] = []) {
    for (const card of this.membersShow.filter(({ code }) => codes.includes(code))) {
      card.showFamilyMemberOnScreen = true
      card.memberSelectedOnAddmember = true
    }
  }

  /** How every card starts. */
  protected get emptyCard(): Partial<MemberCard> {
    return { ShowInsurenceAmt: this.sums === 'own', ...this.definition.card }
  }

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
    return insured(this.membersShow)
  }

  /** Who quotes on the phone is shown every sum. */
  get sumInsuredOptions(): SumInsuredOption[] {
    const { app, definition, individual, isQuickQuote } = this
    const options = sumOptions(app, definition, individual)
    return isQuickQuote ? options : sumsSold(app, definition, options)
  }

  /** What a member can be insured for. */
  choices(code: string): SumInsuredOption[] {
    const { definition, isQuickQuote, sumInsuredOptions: options } = this
    const self = code === 'SELF' ? undefined : this.membersInsured[0]
    if (definition.choices) return definition.choices(options, self, code)
    return isQuickQuote ? options : nearSelf(options, self)
  }

  optionOf(code: string) {
    return this.sumInsuredOptions.find(({ sicode }) => sicode === code)
  }

  deductiblesOf(code: string) {
    return deductibles(this.definition.plans?.(this.app) ?? [], code)
  }

  selectFamilyInsuredSum(code: string) {
    const option = this.optionOf(code)
    if (!option || this.isRefused(option)) return
    this.familySlide = option.sicode
    this.selectdeductSumInsured = '0'
  }

  /** Tells why a sum cannot be chosen. */
  protected isRefused(option: SumInsuredOption, field = 'slide'): boolean {
    const { needsExamination, sumRefusal } = this.definition
    const refusal =
      !this.isQuickQuote && needsExamination?.(option) ? UNDERWRITING : sumRefusal?.(option, this)
    if (refusal) this.app.service.showToast({ toast: refusal, field })
    return !!refusal
  }

  async changePolicyType(type: string) {
    if (type === this.PolicyTypeSelected) return
    const left = this.individual ? 'Individual' : 'Family Floater'
    const { length: unselected } = this.membersInsured
    const isAgreed =
      !unselected ||
      (await this.app.ui.confirm({
        title: 'Alert',
        message: `If you opt for this Policy, the members will be unselected from the ${left} policy.`,
        cancel: 'Cancel',
        ok: 'Continue',
      }))
    if (!isAgreed) return
    this.startAs(type, unselected)
    this.app.session.sale.purchase = new Purchase()
  }
}
