import { Page } from '../../app/page'
import type { MemberCard } from '../../core/members'
import type { SumInsuredOption } from '../../core/sums'
import { withDeductibles } from '../quoting/deductibles'
import { changeSum, removalRefusal, sumsFor } from '../quoting/member-sums'
import { NO_PREMIUM } from '../quoting/offer'
import { controlsOf, resetControls, sumOptions } from '../quoting/product'
import type { QuickQuoteDefinition } from './definition'
import { instalmentRows, optionRow, type PremiumRow, termRows } from './premium'
import { sell } from './sell'
import type { Frequency } from './terms'

interface QuickQuoteParams {
  /** The members, where a page between the entry and this one has filled in more. */
  displayMembers?: MemberCard[]
}

export interface QuickQuoteCard extends PremiumRow {
  /** Of a family floater. */
  option?: SumInsuredOption
}

/** Premiums worked out on the phone, without signing in and without a network. */
export abstract class QuickQuoteResult extends Page<QuickQuoteParams> {
  static override view: typeof Page.view = () => import('./QuickQuoteView.vue')
  abstract readonly definition: QuickQuoteDefinition

  /** The members as they came from the page before. */
  protected entered: MemberCard[] = []
  /** The members as they were last priced. */
  memberArray: MemberCard[] = []
  /** The members under edit; a new quote takes them over. */
  tempMemberArray: MemberCard[] = []
  editing = false
  installTyp: Frequency = 'OT'
  years = 1
  /** The place of the chosen card. */
  chosen = -1

  override load() {
    const { params, app } = this
    resetControls(app, this.definition)
    this.entered = params.displayMembers ?? app.session.record<MemberCard[]>('quickQuoteMembersDetails') ?? []
    this.memberArray = this.entered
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

  get options() {
    return sumOptions(this.app, this.definition, !this.floater)
  }

  get controls() {
    return controlsOf(this.app, this.definition, this.memberArray, () => {
      this.memberArray = [...this.memberArray]
    })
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
    const { app, definition, memberArray, options } = this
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
    const hadOne = this.entered.filter(({ DeductibleDiscount }) => Number(DeductibleDiscount))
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

  edit() {
    this.tempMemberArray = JSON.parse(JSON.stringify(this.memberArray))
    this.editing = true
  }

  removeMember(member: MemberCard) {
    const refusal = removalRefusal(this.tempMemberArray, this.floater)
    if (refusal) this.app.service.showToast(refusal)
    else this.tempMemberArray = this.tempMemberArray.filter(other => other !== member)
  }

  setSIAmountValue(member: MemberCard): SumInsuredOption[] {
    return sumsFor(member, this.tempMemberArray, this.options)
  }

  selectedMemberValue(member: MemberCard, code: string) {
    changeSum(member, this.tempMemberArray, code, this.options)
  }

  generateQuote() {
    this.memberArray = withDeductibles(this.tempMemberArray, this.entered, this.definition.plans?.(this.app))
    this.editing = false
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
    const { app, memberArray, floater, cards, definition } = this
    const { buyPage, sums } = definition
    if (!cards.length) return app.service.showToast(NO_PREMIUM)
    const quote = [memberArray, floater ? cards : [], floater ? [] : cards]
    const sum = cards[this.chosen]?.option?.sicode ?? memberArray[0].insuredCode
    const handOver = this.handOver()
    return sell(app, buyPage, quote, () => {
      handOver()
      app.session.setRecord('quickQuoteMembersDetails', memberArray)
      if (floater || sums === 'one') app.session.setAll({ familysumQQ: 'true', familySumAmtQQ: sum })
    })
  }
}
