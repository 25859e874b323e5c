import { Page } from '../../app/page'
import type { AppData } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import { isPointOfSale, type SumInsuredOption } from '../../core/sums'
import { changeSum, sumsFor } from '../quoting/member-sums'
import { controlsOf, type QuotedProduct, sumOptions } from '../quoting/product'
import type { SeriesRule } from '../quoting/series'
import { type Frequency, instalmentRows, optionRow, type PremiumRow, termRows } from './premium'
import { type MemberPremiums, yearlyPremium } from './yearly'

export interface QuickQuoteDefinition extends QuotedProduct {
  premiums: MemberPremiums
  /** Which sums insured of its plan a family is shown. */
  series: SeriesRule
  /** The plan that insures families of up to six only. */
  smallPlan: string
  /** Takes the quote over. */
  buyPage: string
}

interface QuickQuoteParams {
  /** "true" when opened by a signed-in user. */
  loginStatus?: string
}

interface QuickQuoteCard extends PremiumRow {
  /** Of a family floater. */
  option?: SumInsuredOption
}

/** Premiums worked out on the phone, without signing in and without a network. */
export abstract class QuickQuoteResult extends Page<QuickQuoteParams> {
  static override view: typeof Page.view = () => import('./QuickQuoteView.vue')
  abstract readonly definition: QuickQuoteDefinition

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
    this.memberArray = this.app.session.record<MemberCard[]>('quickQuoteMembersDetails') ?? []
  }

  private get data() {
    return this.app.data as AppData
  }

  get floater() {
    return this.memberArray[0]?.PolicyType === this.definition.policyTypes.floater
  }

  get instalments() {
    return this.definition.instalments(this.app) ?? []
  }

  private get options() {
    return sumOptions(this.app, this.definition, !this.floater)
  }

  get controls() {
    return controlsOf(this.app, this.definition, () => {
      this.memberArray = [...this.memberArray]
    })
  }

  /** What can be bought: the terms of an individual policy, or the sums insured of a floater's plan. */
  get cards(): QuickQuoteCard[] {
    if (!this.memberArray.length) return []
    return this.floater ? this.optionCards() : this.termCards()
  }

  private termCards(): QuickQuoteCard[] {
    const { installTyp, data } = this
    const yearly = yearlyPremium(this.definition.premiums, this.memberArray, data)
    if (yearly === undefined) return []
    return installTyp === 'OT' ? termRows(yearly, data) : instalmentRows(yearly, installTyp, data)
  }

  private optionCards(): QuickQuoteCard[] {
    const { definition, memberArray, data, years, installTyp } = this
    return this.offered().flatMap(option => {
      const yearly = yearlyPremium(definition.premiums, memberArray, data, option.sicode)
      const row = yearly === undefined ? undefined : optionRow(yearly, years, installTyp, data)
      return row ? { ...row, option } : []
    })
  }

  private offered(): SumInsuredOption[] {
    const { definition, memberArray, options } = this
    const [{ insuredCode, insuredPlanTypeText: plan }] = memberArray
    if (memberArray.length > 6 && plan === definition.smallPlan) return []
    const ofPlan = options.filter(({ title }) => title.toUpperCase() === plan)
    const offered = definition.series(ofPlan, insuredCode)
    // A point-of-sale agent sells the two lowest sums insured.
    return offered.slice(0, isPointOfSale(this.app.session) ? 2 : undefined)
  }

  selectSumInsured(place: number) {
    this.chosen = place
  }

  /** Instalments are for two and three years. */
  onSelectChange(frequency: string) {
    this.installTyp = frequency as Frequency
    this.years = frequency === 'OT' ? 1 : 2
    this.chosen = -1
  }

  get terms() {
    return this.installTyp === 'OT' ? ['1', '2', '3'] : ['2', '3']
  }

  edit() {
    this.tempMemberArray = JSON.parse(JSON.stringify(this.memberArray))
    this.editing = true
  }

  setSIAmountValue(member: MemberCard): SumInsuredOption[] {
    return sumsFor(member, this.tempMemberArray, this.options)
  }

  selectedMemberValue(member: MemberCard, code: string) {
    changeSum(member, this.tempMemberArray, code, this.options)
  }

  generateQuote() {
    this.memberArray = this.tempMemberArray
    this.editing = false
  }

  /** The quote goes on after sign-in. */
  proceedQuickQuote() {
    const { app, memberArray, floater, cards, params, definition } = this
    if (floater) {
      app.session.set('familysumQQ', 'true')
      app.session.set('familySumAmtQQ', cards[this.chosen]?.option?.sicode ?? memberArray[0].insuredCode)
    }
    const quote = { preLoginQuickQuoteData: [memberArray, floater ? cards : [], floater ? [] : cards] }
    if (params.loginStatus === 'true') app.nav.push('LandingScreenPage', quote)
    else app.nav.push('LoginPage', { preLoginQuickQuote: true, buyPage: definition.buyPage, ...quote })
  }
}
