import { ServicePage } from '../../app/service-page'
import type { MemberCard } from '../../core/members'
import type { SumInsuredOption } from '../../core/sums'
import { deductibles } from '../quoting/deductibles'
import { chosenCover, isThirdPlan, sumOptions, sumsFor, sumsSold } from '../quoting/product'
import { takeOutProposer, unmarkBuyer } from '../quoting/start-again'
import type { MemberEntryDefinition } from './definition'
import { formOf, usualAnswers } from './form'
import { isRelated, mark, memberCards, placesFor, titleAmong } from './members'

/** For a sum that is not sold without a medical examination. */
const UNDERWRITING =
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
export abstract class CoverPage extends ServicePage {
  abstract readonly definition: MemberEntryDefinition

  protected readonly sale = this.app.session.sale
  protected chosenType = ''
  /** How many were insured when the type of the policy was changed, or quoted before this page. */
  private unselected?: number
  /** A card for each person who can be insured: those of the sale, and empty ones. */
  membersShow: MemberCard[] = []
  /** Everybody's habits in words, which tell them apart here. The review writes others. */
  private habits: [MemberCard, Pick<MemberCard, 'smokingText' | 'tobbaccoText'>][] = []
  /** What a family shall have, before anybody is insured. */
  private wished = { sum: '', deductible: '0', plan: '' }

  override load() {
    const { sale, definition } = this
    const { individual, floater } = definition.policyTypes
    const [self] = sale.insured
    const [quoted] = sale.quoted
    if (quoted) this.unselected = sale.quoted.length
    this.wished.plan = quoted?.insuredPlanTypeText ?? ''
    this.startAs((self ?? quoted)?.PolicyType === individual ? individual : floater)
    if (self || !quoted || this.sums !== 'one') return
    const [{ insuredCode, DeductibleDiscount = '0' }] = sale.quoted
    this.selectFamilyInsuredSum(insuredCode)
    this.selectdeductSumInsured = DeductibleDiscount
  }

  /** Persons may have been taken out on the pages after this one, or insured for another sum. */
  override enter() {
    this.wished = { sum: this.familySlide, deductible: this.selectdeductSumInsured, plan: this.plan }
    for (const [card, texts] of this.habits) Object.assign(card, texts)
    unmarkBuyer(this.sale.members[0])
    this.place()
  }

  override leave() {
    // It may follow from the persons, and somebody may have left since the last was saved.
    for (const card of this.sale.members) card.PolicyType = this.PolicyTypeSelected
    this.habits = this.membersInsured.map(card => {
      const { smokingText, tobbaccoText } = card
      return [card, { smokingText, tobbaccoText }]
    })
  }

  /** Whether somebody of a quick quote lacks only what a sale asks. */
  isWaiting(card: MemberCard) {
    return this.sale.quoted.includes(card)
  }

  /** Gives somebody of a quick quote a place here, with all that was told and chosen then, as far as it is sold. */
  private placeOf(quoted: MemberCard): MemberCard {
    const { definition, sale } = this
    const place = this.empty.find(isRelated(quoted))
    if (!place) return quoted
    const { insuredCode, DeductibleDiscount, ageText, Height, HeightText, PolicyType, insuredPlanTypeText } =
      quoted
    const form = { ...formOf(quoted), ...definition.entered?.(quoted) }
    const own = Object.keys(definition.card ?? {}) as (keyof MemberCard)[]
    const option = this.optionOf(insuredCode)
    const isRefused = this.sums === 'own' && option && this.isRefused(option, place.title)
    const isOffered = this.deductiblesOf(insuredCode).some(({ code }) => code === DeductibleDiscount)
    return Object.assign(place.code === 'SELF' ? sale.members[0] : place, place, {
      ...Object.fromEntries(own.map(name => [name, quoted[name]])),
      ...usualAnswers(form, definition.statuses),
      ...definition.answers?.(form),
      ...{ ageText, Height, HeightText, PolicyType, insuredPlanTypeText },
      Weight: Number(quoted.Weight) ? quoted.Weight : '',
      insuredCode: isRefused ? '' : insuredCode,
      DeductibleDiscount: isOffered ? DeductibleDiscount : '0',
    })
  }

  private startAs(type: string) {
    this.chosenType = type
    // One sum for all stands under both types, and so does whatever another page asks for.
    if (!this.definition.sums) this.wished.sum = ''
    if (this.definition.sums !== 'none') this.wished.deductible = '0'
    this.sale.quoted = this.sale.quoted.map(card => this.placeOf(card))
    this.place([])
  }

  /** An empty card for each relation. */
  protected get empty(): MemberCard[] {
    const { definition, app, individual, unselected, emptyCard } = this
    return memberCards(definition.relations(app, individual, unselected) ?? [], emptyCard)
  }

  /** Puts everybody of the sale into a place, beside these cards, which were not saved yet. */
  protected place(open = this.membersShow.filter(({ detailsSaved }) => !detailsSaved)) {
    const { sale, membersShow, empty } = this
    const { members, quoted } = sale
    const [proposer] = members
    if (!proposer.detailsSaved && !this.isWaiting(proposer)) Object.assign(proposer, this.emptyCard)
    // Further relations stay on the page.
    const shown = [...membersShow.filter(card => card.showFamilyMemberOnScreen), ...quoted]
    this.arrange(placesFor(empty, [...new Set([...members, ...quoted, ...open])]))
    this.show(shown.map(({ code }) => code))
  }

  /** Shows these places. */
  protected arrange(places: MemberCard[]) {
    const titles = places.map(card => titleAmong(places, card))
    for (const [i, card] of places.entries()) card.title = titles[i]
    mark(places)
    this.membersShow = places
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
    return this.sale.insured
  }

  /** What all can be insured for together; of own sums, everybody has the `choices`. */
  get sumInsuredOptions(): SumInsuredOption[] {
    const { app, definition, individual, sums, plan } = this
    const options = sumOptions(app, definition, individual, plan)
    return sums === 'own' ? options : this.sold(options)
  }

  /** Who quotes on the phone is shown every sum. */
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
  private get plan() {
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

  /** Everybody has the same cover. */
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
    this.unselected = unselected
    if (unselected) this.takeOutAll()
    this.startAs(type)
  }

  /** Nobody is insured any more, and nobody's illness is known. */
  protected takeOutAll() {
    const { sale, definition } = this
    sale.purchase.additionalnformationDeclairation = ''
    for (const card of sale.insured.filter(({ code }) => code !== 'SELF')) sale.remove(card)
    takeOutProposer(sale.members[0], definition)
    this.membersShow = []
  }
}
