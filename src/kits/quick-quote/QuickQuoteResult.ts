import { Page } from '../../app/page'
import type { MemberCard } from '../../core/members'
import { type SumInsuredOption, sumOf } from '../../core/sums'
import { FamilyChange } from '../quoting/FamilyChange'
import { changesOf } from '../quoting/member-sums'
import { NO_PREMIUM } from '../quoting/offer'
import { asAnswered, PremiumChoice } from '../quoting/PremiumChoice'
import { chosenCover, controlsOf, sumOptions } from '../quoting/product'
import type { QuickQuoteDefinition } from './definition'
import { instalmentRows, optionRow, type PremiumRow, termRows } from './premium'
import { sell } from './sell'
import type { Frequency } from './terms'

export interface QuickQuoteCard extends PremiumRow {
  /** The sum insured, where the premiums on show differ by it. */
  option?: SumInsuredOption
}

/** Premiums worked out on the phone, without signing in and without a network. */
export abstract class QuickQuoteResult extends Page {
  static override view: typeof Page.view = () => import('./QuickQuoteView.vue')
  abstract readonly definition: QuickQuoteDefinition

  protected readonly sale = this.app.session.sale
  readonly change = new FamilyChange(this.app, this.sale, this)
  private readonly choice = this.app.ofSale(PremiumChoice)

  get memberArray() {
    return this.sale.insured
  }

  get floater() {
    return this.memberArray[0]?.PolicyType === this.definition.policyTypes.floater
  }

  get instalments() {
    return this.definition.instalments(this.app) ?? []
  }

  get installTyp(): Frequency {
    return (this.choice.wayAmong(this.instalments)?.frequencyCode ?? 'OT') as Frequency
  }

  /** The term on show for a family. Individual policies show all terms at once. */
  get years() {
    return Number(this.choice.yearsAmong(this.terms))
  }
  set years(term) {
    this.choice.years = `${term}`
  }

  get sumInsuredOptions() {
    return sumOptions(this.app, this.definition, !this.floater)
  }

  get controls() {
    return controlsOf(this.app, this.definition, this.memberArray)
  }

  /** What can be bought: the terms of an individual policy, or the sums insured of a floater's plan. */
  get cards(): QuickQuoteCard[] {
    if (!this.memberArray.length) return []
    return this.floater ? this.optionCards() : this.termCards()
  }

  protected termCards(): QuickQuoteCard[] {
    const { app, definition, memberArray, installTyp } = this
    const yearly = definition.yearly(memberArray, app)
    if (yearly === undefined || !app.data) return []
    return installTyp === 'OT'
      ? termRows(yearly, app.data, definition.termRule)
      : instalmentRows(yearly, installTyp, app.data, definition.termRule)
  }

  protected optionCards(years = this.years): QuickQuoteCard[] {
    const { app, definition, memberArray, installTyp } = this
    return this.offered().flatMap(option => {
      const yearly = definition.yearly(memberArray, app, option)
      if (yearly === undefined || !app.data) return []
      const row = optionRow(yearly, years, installTyp, app.data, definition.termRule)
      return row ? { ...row, option } : []
    })
  }

  private offered(): SumInsuredOption[] {
    const { app, definition, memberArray, sumInsuredOptions: options } = this
    if (definition.admits?.(memberArray) === false) return []
    const [{ insuredCode, insuredPlanTypeText: plan }] = memberArray
    const ofPlan = options.filter(({ title }) => title.toUpperCase() === plan)
    const offered = definition.series(ofPlan, insuredCode)
    const isLimited = definition.agentLimit && this.isSignedIn && app.session.get('Ispos') === 'true'
    return isLimited ? offered.slice(0, 2) : offered
  }

  private get ownSum() {
    return sumOf(this.sumInsuredOptions, this.memberArray[0])?.suminsured
  }

  /** The place of the card that goes on to the sale: a family's own sum, until another is tapped. */
  get chosenPlace(): number {
    const { choice, floater, cards, ownSum } = this
    const chosen = choice.sumInPlaceOf(ownSum)
    return cards.findIndex(
      ({ option, years }) =>
        (option?.suminsured ?? ownSum) === chosen && (floater || `${years}` === choice.years),
    )
  }

  /** Who has changed to a sum insured that does not offer the chosen deductible. */
  get withoutDeductible() {
    const hadOne = this.change.entered.filter(({ DeductibleDiscount }) => Number(DeductibleDiscount))
    return this.memberArray
      .filter(
        ({ title, DeductibleDiscount }) =>
          !Number(DeductibleDiscount) && hadOne.some(card => card.title === title),
      )
      .map(({ title }) => title)
  }

  selectSumInsured(place: number) {
    const { choice, cards, ownSum } = this
    const { option, years } = cards[place]
    choice.years = `${years}`
    choice.chooseSum(option?.suminsured ?? ownSum ?? 0, ownSum)
  }

  onSelectChange(frequency: string) {
    const { instalments, choice, floater } = this
    const { CMCode = 'FULL' } = instalments.find(({ frequencyCode }) => frequencyCode === frequency) ?? {}
    choice.instalment = asAnswered(CMCode)
    if (floater) choice.years = this.terms[0]
  }

  /** Instalments are for two and three years. */
  get terms() {
    if (this.definition.termRule?.oneYear) return ['1']
    return this.installTyp === 'OT' ? ['1', '2', '3'] : ['2', '3']
  }

  /** Everybody has a sum insured of their own, which can be changed beside the premiums. */
  get hasOwnSums() {
    const { sums, removesMembers } = this.definition
    return !this.floater && !sums && !removesMembers
  }

  /** All have one sum insured, which can be changed for everybody beside the premiums. */
  get sharesSum() {
    return false
  }

  offeredTo(member: MemberCard, members: MemberCard[]): SumInsuredOption[] {
    return changesOf(member, members, this.sumInsuredOptions, this.definition)
  }

  generateQuote() {
    if (!this.change.take()) return
    const lost = this.definition.fit?.(this.app, this.memberArray)
    if (lost) this.app.service.showToast(lost)
  }

  proceedQuickQuote() {
    const { app, memberArray, cards, definition, chosenPlace, floater } = this
    if (!cards.length) return app.service.showToast(NO_PREMIUM)
    const option = cards[chosenPlace]?.option
    const quoted = memberArray.map(card => ({
      ...card,
      ...(option && chosenCover(definition, option, !floater)),
    }))
    return sell(app, definition.buyPage, () => {
      const { sale } = app.session
      sale.quoted = quoted
      // In the new sale, the chosen sum is everybody's own.
      app.ofSale(PremiumChoice).sum = undefined
      if (definition.pricedByHome) sale.members[0].pincode = quoted[0].pincode
    })
  }
}
