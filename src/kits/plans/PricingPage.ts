import { now } from '../../core/clock'
import { ageYears } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import { isPointOfSale, type SumInsuredOption } from '../../core/sums'
import { years } from '../../core/words'
import { controlsOf, sumOptions } from '../quoting/product'
import type { EnquiryData } from './answer'
import { BuyingPage } from './BuyingPage'
import { floaterCards, individualCards } from './cards'
import type { PlanDefinition } from './definition'
import { enquiryRequest } from './enquiry'

/** The back end's word for yearly instalments. */
const asked = (instalment: string) => (instalment === 'ANNUALLY' ? 'YEARLY' : instalment)

/** Prices the insured members, and shows the premiums as cards. */
export abstract class PricingPage extends BuyingPage {
  abstract override readonly definition: PlanDefinition

  /** Every premium of the members as they are insured now. */
  cards: PlanCard[] = []
  /** Not every premium could be fetched. */
  incomplete = false
  /** The tab on show: a way to pay for an individual policy, a term for a floater. */
  pet = ''
  /** The instalment that a floater is priced for. */
  installTyp = 'FULL'

  private individualDisplayData?: EnquiryData
  private run?: symbol

  override load() {
    super.load()
    this.onSelectChange(this.instalments[0].CMCode)
  }

  /** Ends a series under way: nobody waits for its premiums any more. */
  override leave() {
    this.run = undefined
  }

  get instalments() {
    return this.definition.instalments(this.app) ?? []
  }

  get sumInsuredOptions() {
    const { app, definition, floater } = this
    return sumOptions(app, definition, !floater).filter(option => !definition.needsExamination?.(option))
  }

  get controls() {
    return controlsOf(this.app, this.definition, () => this.loadDisplayMemberData())
  }

  get floater() {
    return this.membersInsured[0].PolicyType === this.definition.policyTypes.floater
  }

  get tabs(): { code: string; title: string }[] {
    if (this.floater) return this.terms.map(code => ({ code, title: years(code) }))
    return this.definition.tabs
      .filter(({ cardText }) => this.cards.some(({ Installment }) => Installment === cardText))
      .map(({ pet, title }) => ({ code: pet, title }))
  }

  /** Instalments are for policies of several years. */
  protected get terms() {
    return this.installTyp === 'FULL' ? ['1', '2', '3'] : ['2', '3']
  }

  get cardsOnShow(): PlanCard[] {
    if (this.floater) return this.cards.filter(({ DurationYears }) => DurationYears === this.pet)
    const tab = this.definition.tabs.find(({ pet }) => pet === this.pet)
    return this.cards.filter(({ Installment }) => Installment === tab?.cardText)
  }

  showTab(pet: string) {
    this.pet = pet
    if (this.floater) this.dropChoice()
    else this.showIndividualCards(true)
  }

  onSelectChange(instalment: string) {
    this.installTyp = instalment
    this.pet = this.terms[0]
    return this.loadDisplayMemberData()
  }

  /** Prices the members anew. No premium of an earlier quote outlives this. */
  async loadDisplayMemberData() {
    const run = Symbol()
    this.run = run
    this.dropChoice()
    this.cards = []
    this.individualDisplayData = undefined
    this.incomplete = false
    const priced = this.floater ? this.getFamilyFoaterRespose() : this.getBuyPageServiceData()
    // One indicator over the whole series: no second one starts meanwhile.
    let complete = false
    try {
      complete = await this.app.service.whileLoading(priced)
    } finally {
      if (this.run === run || !this.run) this.incomplete = !complete
    }
  }

  private async getBuyPageServiceData(): Promise<boolean> {
    const options = this.sumInsuredOptions
    const answer = await this.getServiceResponse(
      member => options.find(({ sicode }) => sicode === member.insuredCode),
      this.definition.tabs.map(({ code }) => code),
    )
    if (!answer) return false
    this.individualDisplayData = answer
    this.pet = this.definition.tabs[0].pet
    this.showIndividualCards(this.app.session.get('posVerification') === 'Y')
    return this.cards.length > 0
  }

  private showIndividualCards(offersInstalments: boolean) {
    const { individualDisplayData: answer, definition } = this
    this.dropChoice()
    if (!answer) return
    this.cards = definition.tabs.flatMap(tab => individualCards(answer, tab, definition, offersInstalments))
  }

  /** One request for each sum insured: the next leaves only after the last answer has become cards. */
  private async getFamilyFoaterRespose(): Promise<boolean> {
    const [{ insuredPlanTypeText, insuredCode }] = this.membersInsured
    const plan = this.sumInsuredOptions.filter(({ title }) => title.toUpperCase() === insuredPlanTypeText)
    for (const [index, option] of this.definition.series(plan, insuredCode).entries()) {
      if (index && this.isTooHigh(option, this.membersInsured)) break
      const answer = await this.getServiceResponse(() => option, [asked(this.installTyp)])
      if (!answer) return false
      this.dropChoice()
      this.cards.push(...floaterCards(answer, index, this.definition).filter(card => this.canSell(card)))
    }
    return this.cards.length > 0
  }

  /** With somebody above 55, nobody is insured for more than five lakhs. */
  protected isTooHigh({ suminsured }: SumInsuredOption, members: MemberCard[]) {
    return suminsured > 500000 && members.some(({ age }) => (ageYears(age, now()) ?? 0) > 55)
  }

  /** Point-of-sale agents sell no sum of ten lakhs. */
  private canSell({ sumInsured }: PlanCard) {
    return !(isPointOfSale(this.app.session) && Number(sumInsured) === 1000000)
  }

  /** The priced answer; undefined once the user was told why there is none, or nobody waits for it. */
  private async getServiceResponse(
    sumOf: (member: MemberCard) => SumInsuredOption | undefined,
    instalments: string[],
  ) {
    if (!this.ready('token')) return undefined
    const { run, app, definition, membersInsured } = this
    const request = enquiryRequest(app, definition, membersInsured, sumOf, instalments)
    const answer = await app.service.ask<EnquiryData>(definition.enquiryPath, request)
    if (run !== this.run) return undefined
    if (answer?.ReturnCode === '0' && answer.Data) return answer.Data
    this.refuse(answer?.ReturnCode === '0' ? undefined : answer)
  }

  override selectSumInsured(card: PlanCard) {
    super.selectSumInsured(card)
    if (!this.floater || !this.definition.storesFloaterChoice) return
    this.app.store.set('QuotationID', card.QuotationID)
    this.app.store.set('UID', card.UID)
  }
}
