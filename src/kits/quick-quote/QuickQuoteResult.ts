import { Page } from '../../app/page'
import type { MemberCard } from '../../core/members'
import type { SumInsuredOption } from '../../core/sums'
import { FamilyChange } from '../quoting/FamilyChange'
import { changesOf } from '../quoting/member-sums'
import { NO_PREMIUM } from '../quoting/offer'
import { controlsOf, sumOptions } from '../quoting/product'
import type { QuickQuoteDefinition } from './definition'
import { instalmentRows, optionRow, type PremiumRow, termRows } from './premium'
import { sell } from './sell'
import type { Frequency } from './terms'

export interface QuickQuoteCard extends PremiumRow {
  /** Of a family floater. */
  option?: SumInsuredOption
}

/** Premiums worked out on the phone, without signing in and without a network. */
export abstract class QuickQuoteResult extends Page {
  static override view: typeof Page.view = () => import('./QuickQuoteView.vue')
  abstract readonly definition: QuickQuoteDefinition

  protected readonly sale = this.app.session.sale
  readonly change = new FamilyChange(this.app, this.sale, this)
  installTyp: Frequency = 'OT'
  years = 1
  /** The place of the chosen card. */
  chosen = -1

  get memberArray() {
    return this.sale.insured
  }

  get isSignedIn() {
    return this.app.session.isSignedIn
  }

  get floater() {
    return this.memberArray[0]?.PolicyType === this.definition.policyTypes.floater
  }

  get instalments() {
    return this.definition.instalments(this.app) ?? []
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

  protected optionCards(): QuickQuoteCard[] {
    const { app, definition, memberArray, years, installTyp } = this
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

  /** The place of the card that goes on to the sale: a family's own sum, until another is tapped. */
  get chosenPlace(): number {
    const { chosen, floater, cards, memberArray } = this
    if (chosen >= 0 || !floater) return chosen
    return cards.findIndex(({ option }) => option?.sicode === memberArray[0].insuredCode)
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
    this.chosen = place
  }

  onSelectChange(frequency: string) {
    this.installTyp = frequency as Frequency
    this.years = Number(this.terms[0])
    this.chosen = -1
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

  offeredTo(member: MemberCard, members: MemberCard[]): SumInsuredOption[] {
    return changesOf(member, members, this.sumInsuredOptions, this.definition)
  }

  generateQuote() {
    if (!this.change.take()) return
    this.definition.fit?.(this.app, this.memberArray, this.change.entered)
    this.chosen = -1
  }

  /** Tells the sale that follows what was chosen for this quote. */
  protected handOver(): () => void {
    const { app, definition } = this
    const { controls = [] } = definition
    const chosen = controls.map(({ read }) => read(app))
    return () => {
      for (const [place, { write }] of controls.entries()) write(app, chosen[place])
    }
  }

  proceedQuickQuote() {
    const { app, memberArray, cards, definition, chosen } = this
    if (!cards.length) return app.service.showToast(NO_PREMIUM)
    const insuredCode = cards[chosen]?.option?.sicode
    const quoted = memberArray.map(card => ({ ...card, ...(insuredCode && { insuredCode }) }))
    const handOver = this.handOver()
    return sell(app, definition.buyPage, () => {
      handOver()
      const { sale } = app.session
      sale.quoted = quoted
      if (definition.pricedByHome) sale.members[0].pincode = quoted[0].pincode
    })
  }
}
