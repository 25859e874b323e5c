import { Page } from '../../app/page'
import type { AppData, PlanRow } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import { getSumInsuredArray, type SumInsuredOption } from '../../core/sums'
import { type Frequency, instalmentRows, optionRow, type PremiumRow, termRows } from './premium'
import { type MemberPremiums, yearlyPremium } from './yearly'

export interface QuickQuoteDefinition {
  premiums: MemberPremiums
  /** The policy type of an individual policy. */
  individual: string
  plans(masters: AppData['Masters']): PlanRow[]
  frequencies: { code: Frequency; title: string }[]
  /** The sums insured that a family is shown, out of those of its plan. */
  offered(plan: SumInsuredOption[], members: MemberCard[]): SumInsuredOption[]
}

interface QuickQuoteParams {
  /** "true" when opened by a signed-in user. */
  loginStatus?: string
}

export interface QuickQuoteCard extends PremiumRow {
  title: string
  /** Of a family floater. */
  option?: SumInsuredOption
}

/** Premiums worked out on the phone, without signing in and without a network. */
export abstract class QuickQuoteResult extends Page<QuickQuoteParams> {
  static override view: typeof Page.view = () => import('./QuickQuoteView.vue')
  abstract readonly definition: QuickQuoteDefinition

  /** The members as they were last priced. */
  memberArray: MemberCard[] = []
  /** The members as they are being changed; absent while nothing is. */
  tempMemberArray?: MemberCard[]
  installTyp: Frequency = 'OT'
  years = 1
  private chosen = ''

  get floater() {
    return this.memberArray[0]?.PolicyType !== this.definition.individual
  }

  private get options() {
    return getSumInsuredArray(this.definition.plans(this.data.Masters))
  }

  private get data() {
    return this.app.data as AppData
  }

  override load() {
    this.memberArray = this.app.session.record<MemberCard[]>('quickQuoteMembersDetails') ?? []
  }

  /** What can be bought: the terms of an individual policy, or the sums insured of a floater's plan. */
  get cards(): QuickQuoteCard[] {
    if (!this.memberArray.length || !this.app.data) return []
    return this.floater ? this.optionCards() : this.termCards(this.installTyp)
  }

  private termCards(frequency: Frequency): QuickQuoteCard[] {
    const yearly = yearlyPremium(this.definition.premiums, this.memberArray, this.data)
    if (yearly === undefined) return []
    const rows =
      frequency === 'OT' ? termRows(yearly, this.data) : instalmentRows(yearly, frequency, this.data)
    return rows.map(row => ({ ...row, title: row.years === 1 ? '1 Year' : `${row.years} Years` }))
  }

  private optionCards(): QuickQuoteCard[] {
    const { definition, memberArray, data, years, installTyp, options } = this
    const chosen = options.find(({ sicode }) => sicode === memberArray[0].insuredCode)
    const plan = options.filter(({ plancode }) => plancode === chosen?.plancode)
    return this.allowed(definition.offered(plan, memberArray)).flatMap(option => {
      const yearly = yearlyPremium(definition.premiums, memberArray, data, option.sicode)
      const row = yearly === undefined ? undefined : optionRow(yearly, years, installTyp, data)
      return row ? { ...row, title: option.amtTitle2, option } : []
    })
  }

  /** A point-of-sale agent sells the two lowest sums insured. */
  private allowed(options: SumInsuredOption[]) {
    const { session } = this.app
    const isPos = session.get('Ispos') === 'true' && session.get('loginStatus') === 'true'
    return isPos ? options.slice(0, 2) : options
  }

  get selected() {
    return this.cards.find(({ title }) => title === this.chosen)
  }

  selectSumInsured(card: QuickQuoteCard) {
    this.chosen = card.title
  }

  /** Instalments are for two and three years. */
  onSelectChange(frequency: Frequency) {
    this.installTyp = frequency
    this.years = frequency === 'OT' ? 1 : 2
  }

  get terms() {
    return this.installTyp === 'OT' ? ['1', '2', '3'] : ['2', '3']
  }

  edit() {
    this.tempMemberArray = JSON.parse(JSON.stringify(this.memberArray))
  }

  /** The proposer may have any sum insured, everybody else no more than the proposer. */
  setSIAmountValue(member: MemberCard): SumInsuredOption[] {
    const proposer = this.tempMemberArray?.[0]
    const highest = this.options.findIndex(({ sicode }) => sicode === proposer?.insuredCode)
    return member.code === 'SELF' || highest < 0 ? this.options : this.options.slice(0, highest + 1)
  }

  selectedMemberValue(member: MemberCard, code: string) {
    const option = this.options.find(({ sicode }) => sicode === code)
    if (!option) return
    Object.assign(member, {
      insuredCode: option.sicode,
      insuredAmtText: option.amtTitle,
      insuredPlanTypeCode: option.plancode,
      insuredPlanTypeText: option.title.toUpperCase(),
    })
  }

  generateQuote() {
    this.memberArray = this.tempMemberArray ?? this.memberArray
    this.tempMemberArray = undefined
  }

  /** The quote goes on after sign-in. */
  proceedQuickQuote() {
    const { app, memberArray, floater, params } = this
    if (floater) {
      app.session.set('familysumQQ', 'true')
      app.session.set('familySumAmtQQ', (this.selected?.option?.sicode ?? memberArray[0]?.insuredCode) || '')
    }
    const quote = {
      preLoginQuickQuoteData: [memberArray, floater ? this.cards : [], floater ? [] : this.cards],
    }
    if (params.loginStatus === 'true') app.nav.push('LandingScreenPage', quote)
    else app.nav.push('LoginPage', { preLoginQuickQuote: true, ...quote })
  }
}
