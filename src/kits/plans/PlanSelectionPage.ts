import { figure } from '../../core/amounts'
import { now } from '../../core/clock'
import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import { isPointOfSale, type SumInsuredOption, sumOf } from '../../core/sums'
import { years } from '../../core/words'
import { isWithoutDeductible } from '../proposal/priced'
import { FamilyChange } from '../quoting/FamilyChange'
import { changesOf } from '../quoting/member-sums'
import { type Offer, offerOf } from '../quoting/offer'
import { asAnswered, PremiumChoice } from '../quoting/PremiumChoice'
import { controlsOf, sumsSold } from '../quoting/product'
import { type EnquiryData, isWhole, pricedPolicy } from './answer'
import { BuyingPage } from './BuyingPage'
import { floaterCards, individualCards } from './cards'
import type { PlanDefinition } from './definition'
import { asQuoted } from './limits'
import { Pricing } from './Pricing'

/** Shows the premiums as cards, for one tab at a time, and lets the members be changed beside them. */
export abstract class PlanSelectionPage<Params extends object = object> extends BuyingPage<Params> {
  static override view = () => import('./PlanSelectionView.vue')
  abstract override readonly definition: PlanDefinition

  readonly pricing = new Pricing(this.app, this.sale, this, answer => this.refuse(answer))
  readonly change = new FamilyChange(this.app, this.sale, this)
  private readonly choice = this.app.ofSale(PremiumChoice)
  private individualDisplayData?: EnquiryData

  get floater() {
    return this.membersInsured[0].PolicyType === this.definition.policyTypes.floater
  }
  get sumInsuredOptions() {
    return this.pricing.sumInsuredOptions
  }
  get instalments() {
    return this.definition.instalments(this.app) ?? []
  }
  /** The instalment that a floater is priced for. */
  get installTyp() {
    return this.choice.wayAmong(this.instalments)?.CMCode ?? 'FULL'
  }
  get controls() {
    return controlsOf(this.app, this.definition, this.membersInsured, () => this.loadDisplayMemberData())
  }

  get tabs(): { code: string; title: string }[] {
    if (this.floater) return this.terms.map(code => ({ code, title: years(code) }))
    return this.waysToPay.map(({ pet, title }) => ({ code: pet, title }))
  }

  /** The ways to pay for an individual policy that have premiums. */
  private get waysToPay() {
    const { definition, cards } = this
    return definition.tabs.filter(({ cardText }) => cards.some(({ Installment }) => Installment === cardText))
  }

  /** The tab on show: a way to pay for an individual policy, a term for a floater. */
  get pet(): string {
    const { floater, terms, waysToPay: ways, choice } = this
    if (floater) return choice.yearsAmong(terms)
    return (ways.find(({ code }) => code === choice.instalment) ?? ways[0])?.pet ?? ''
  }

  /** The terms on offer. Instalments are for several years, unless the product sells one year alone. */
  private get terms() {
    const { floaterYears = 3 } = this.definition
    const offered = ['1', '2', '3'].slice(0, floaterYears)
    return this.installTyp === 'FULL' || floaterYears === 1 ? offered : offered.slice(1)
  }

  get cardsOnShow(): PlanCard[] {
    if (this.floater) return this.cards.filter(({ DurationYears }) => DurationYears === this.pet)
    const tab = this.definition.tabs.find(({ pet }) => pet === this.pet)
    return this.cards.filter(({ Installment }) => Installment === tab?.cardText)
  }

  override async load() {
    await this.loadDisplayMemberData()
    if (this.cards.length && this.missing) this.app.service.showToast(this.missing)
  }

  /** Says so where the quick quote was for a way to pay, or a term, that is not sold here. */
  private get missing() {
    const { choice, floater, instalments, waysToPay, terms } = this
    const isSold =
      choice.instalment === 'FULL' ||
      (floater ? choice.wayAmong(instalments) : waysToPay.some(({ code }) => code === choice.instalment))
    if (!isSold) return 'The instalments of your quick quote are not on offer here.'
    const [longest] = terms.slice(-1)
    return floater && choice.years > longest ? `The longest term on offer here is ${longest} years.` : ''
  }

  override leave() {
    this.pricing.stop()
  }

  onSelectChange(instalment: string) {
    this.choice.instalment = asAnswered(instalment)
    this.choice.years = this.terms[0]
    return this.loadDisplayMemberData()
  }

  showTab(code: string) {
    const { choice, definition, floater } = this
    if (floater) {
      choice.years = code
      return this.dropChoice()
    }
    choice.instalment = definition.tabs.find(({ pet }) => pet === code)?.code ?? choice.instalment
    this.showIndividualCards(true)
  }

  private showIndividualCards(offersInstalments: boolean) {
    const { individualDisplayData: answer, definition } = this
    this.dropChoice()
    if (!answer) return
    this.cards = definition.tabs.flatMap(tab => individualCards(answer, tab, definition, offersInstalments))
  }

  /** Prices the members anew. */
  async loadDisplayMemberData() {
    const { app, definition, membersInsured } = this
    this.lost = definition.fit?.(app, membersInsured)
    if (this.lost) app.service.showToast(this.lost)
    asQuoted(definition, membersInsured, now())
    this.asks()
    this.individualDisplayData = undefined
    await this.pricing.fetch(this.installTyp, (answer, index) => this.show(answer, index))
  }

  /** Shows those premiums of an answer that can be bought. Tells whether that is all of them. */
  private show(answer: EnquiryData, index: number): boolean {
    const { key, individualFallback } = this.definition.result
    const priced = answer.PurchaseResponse.filter(entry => pricedPolicy(entry, key, individualFallback))
    const PurchaseResponse = priced.filter(entry => isWhole(answer, entry))
    const sold = { ...answer, PurchaseResponse }
    const isAll = PurchaseResponse.length === priced.length
    if (this.floater) {
      this.dropChoice()
      const cards = floaterCards(sold, index, this.definition, this.sumInsuredOptions)
      this.cards.push(...cards.filter(card => this.canSell(card)))
      return isAll && cards.length > 0
    }
    this.individualDisplayData = sold
    this.showIndividualCards(this.app.session.get('posVerification') === 'Y')
    return isAll && this.cards.length > 0
  }

  /** Point-of-sale agents sell no sum of ten lakhs. */
  private canSell({ sumInsured }: PlanCard) {
    return !(isPointOfSale(this.app.session) && figure(sumInsured) === 1000000)
  }

  /** The premiums on show, as the customer reads them. */
  get offers(): Offer[] {
    return this.cardsOnShow.map(card => ({ ...offerOf(card), chosenBefore: this.wasChosen(card) }))
  }

  private get ownSum() {
    return this.pricing.ownSum(this.membersInsured[0])?.suminsured
  }

  /** Whether a premium has the sum, or the term, that was chosen last. It is only marked, until the agent taps it. */
  wasChosen({ ptTitle, sumInsured }: PlanCard): boolean {
    const { choice, floater, ownSum } = this
    if (this.insuranceDetailsToSend) return false
    return floater ? figure(sumInsured) === choice.sumInPlaceOf(ownSum) : ptTitle === choice.years
  }

  override selectSumInsured(card: PlanCard) {
    super.selectSumInsured(card)
    const { choice, floater, ownSum } = this
    if (floater) choice.chooseSum(figure(card.sumInsured), ownSum)
    else choice.years = card.ptTitle ?? ''
    if (!this.floater || !this.definition.storesFloaterChoice) return
    this.app.store.set('QuotationID', card.QuotationID)
    this.app.store.set('UID', card.UID)
  }

  /** After a purchase was given up, the premiums are asked for anew. */
  override closeModalPop() {
    super.closeModalPop()
    if (!this.buyer.sharing && !this.definition.keepsPremiums) this.loadDisplayMemberData()
  }

  /** One sum insured counts for everybody, and is changed for all together. */
  get sharesSum() {
    return this.floater || this.definition.sums === 'one'
  }

  /** The premiums on show do not have the deductible that was chosen with the members. */
  get losesDeductible() {
    const isChosen = this.change.entered.some(({ DeductibleDiscount }) => Number(DeductibleDiscount))
    return isChosen && this.cardsOnShow.some(card => isWithoutDeductible(this.definition.product, card))
  }

  /**
   * The sums insured to which a member can change. A family has one sum, which every member must be allowed to have.
   * In an individual policy the other members choose among the three highest, up to the proposer's own.
   */
  offeredTo(member: MemberCard, members: MemberCard[]): SumInsuredOption[] {
    const { app, definition, sharesSum, pricing, sumInsuredOptions: options } = this
    const sums = sumsSold(app, definition, changesOf(member, members, options, definition))
    const near = member === members[0] ? sums : sums.slice(-3)
    // Several plans may share the code of a sum: only the members' own is meant.
    const ownTitle = (insuredCode: string) => sumOf(options, { ...members[0], insuredCode })?.title
    return near.filter(
      option =>
        option.title === ownTitle(option.sicode) &&
        !pricing.membersRefusal(option, sharesSum ? members : [member], members[0]),
    )
  }

  /** Takes over the changed members. They are priced anew, unless the premiums on show still hold for them. */
  generateQuote() {
    const wrong = this.wrongSum()
    if (wrong) {
      const toast = `Please Check the Sum Insured for member ${wrong.title}`
      return this.app.service.showToast({ toast, field: wrong.title })
    }
    const { floater, pricing } = this
    const quoted = () => {
      const [{ DeductibleDiscount }, ...others] = this.membersInsured
      return JSON.stringify([pricing.familySums, DeductibleDiscount, others.length])
    }
    const before = quoted()
    if (!this.change.take()) return
    const isPriced = floater && before === quoted() && !pricing.incomplete && !pricing.refusal
    if (!isPriced) this.loadDisplayMemberData()
    if (floater) this.showTab(this.terms[0])
  }

  /** A member of an individual policy whose sum insured no longer goes with the others'. */
  private wrongSum() {
    if (this.floater || !this.definition.memberSums) return undefined
    return this.change.members.find(
      member => !this.change.insurenceAmtToShow(member).some(({ sicode }) => sicode === member.insuredCode),
    )
  }
}
