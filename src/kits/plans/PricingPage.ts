import { figure } from '../../core/amounts'
import { now } from '../../core/clock'
import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import { Purchase } from '../../core/sale'
import { isPointOfSale, type SumInsuredOption, sumOf } from '../../core/sums'
import { controlsOf, resetControls, sumOptions } from '../quoting/product'
import { type EnquiryData, enquiryData } from './answer'
import type { BuyingParameters } from './BuyingPage'
import { floaterCards } from './cards'
import { enquiryRequest } from './enquiry'
import { personRefusal, renewLoadings } from './limits'
import { PremiumsPage } from './PremiumsPage'

/** The back end's word for yearly instalments. */
const asked = (instalment: string) => (instalment === 'ANNUALLY' ? 'YEARLY' : instalment)

/** The sum that a member is priced for. */
type SumOf = (member: MemberCard) => SumInsuredOption | undefined

/** Prices the insured members, as far as they can be insured. */
export abstract class PricingPage<
  Params extends BuyingParameters = BuyingParameters,
> extends PremiumsPage<Params> {
  /** Not every premium could be fetched. */
  incomplete = false
  /** Why the members cannot be insured as they are now, or not for the chosen sum. */
  refusal = ''

  private run?: symbol

  override load() {
    resetControls(this.app, this.definition)
    super.load()
    this.showOwnSum()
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
    return controlsOf(this.app, this.definition, this.membersInsured, () => this.loadDisplayMemberData())
  }

  onSelectChange(instalment: string) {
    this.installTyp = instalment
    this.pet = this.terms[0]
    return this.loadDisplayMemberData()
  }

  protected override dateChanged() {
    renewLoadings(this.definition, this.membersInsured, now())
    super.dateChanged()
  }

  /** Who gives a purchase up starts it afresh. */
  override closeModalPop() {
    super.closeModalPop()
    if (this.sharing) return
    if (!this.hasReturned) this.sale.purchase = new Purchase()
    if (!this.definition.keepsPremiums) this.loadDisplayMemberData()
  }

  /** Prices the members anew. No premium of an earlier quote outlives this. */
  async loadDisplayMemberData() {
    const run = Symbol()
    this.run = run
    this.dropChoice()
    this.cards = []
    this.individualDisplayData = undefined
    this.incomplete = false
    this.refusal = ''
    const priced = this.floater ? this.getFamilyFoaterRespose() : this.getBuyPageServiceData()
    // One indicator over the whole series: no second one starts meanwhile.
    let complete = false
    try {
      complete = await this.app.service.whileLoading(priced)
    } finally {
      if (this.run === run || !this.run) this.incomplete = !complete && !this.refusal
    }
  }

  private async getBuyPageServiceData(): Promise<boolean> {
    if (this.refusesOwnSums()) return false
    const codes = this.definition.tabs.map(({ code }) => code)
    const answer = await this.getServiceResponse(this.ownSum, codes)
    if (!answer) return false
    this.individualDisplayData = answer
    this.pet = this.definition.tabs[0].pet
    this.showIndividualCards(this.app.session.get('posVerification') === 'Y')
    return this.cards.length > 0
  }

  /** What a family is priced for, as far as it can be insured for it. */
  protected get familySums(): SumInsuredOption[] {
    const [{ insuredPlanTypeText, insuredCode }] = this.membersInsured
    const plan = this.sumInsuredOptions.filter(({ title }) => title.toUpperCase() === insuredPlanTypeText)
    return this.definition.series(plan, insuredCode)
  }

  /** One request for each sum insured: the next leaves only after the last answer has become cards. */
  protected async getFamilyFoaterRespose(): Promise<boolean> {
    const { membersInsured, definition, familySums: series } = this
    const refusals = series.map(
      option =>
        this.membersRefusal(option, membersInsured) ?? definition.planRefusal?.(option, membersInsured),
    )
    const offered = series.filter((_, index) => !refusals[index])
    for (const [index, option] of offered.entries()) {
      if (!(await this.priceFamily(() => option, index))) return false
    }
    const chosen = series.findIndex(({ sicode }) => sicode === membersInsured[0].insuredCode)
    this.refusal = refusals[Math.max(0, chosen)] ?? ''
    return this.cards.length > 0
  }

  /** Fetches the family's premiums for one sum, or for each member's own; tells whether an answer came. */
  protected async priceFamily(sumOf: SumOf, index: number): Promise<boolean> {
    const answer = await this.getServiceResponse(sumOf, [asked(this.installTyp)])
    if (!answer) return false
    this.dropChoice()
    const cards = floaterCards(answer, index, this.definition, this.sumInsuredOptions)
    this.cards.push(...cards.filter(card => this.canSell(card)))
    return true
  }

  /** What a member has chosen. */
  protected readonly ownSum: SumOf = member => sumOf(this.sumInsuredOptions, member)

  /** The sum chosen with the members shows among a family's premiums. */
  protected showOwnSum() {
    this.lastChoice = { sumInsured: this.ownSum(this.membersInsured[0])?.suminsured }
  }

  /** Whether somebody cannot have the chosen sum. The page then says why. */
  protected refusesOwnSums(): boolean {
    const [self] = this.membersInsured
    for (const member of this.membersInsured) {
      this.refusal ||= this.membersRefusal(this.ownSum(member), [member], self) ?? ''
    }
    return !!this.refusal
  }

  /** Why one of these members cannot be insured for a sum. */
  protected membersRefusal(option: SumInsuredOption | undefined, members: MemberCard[], self = members[0]) {
    const common = { option, self, individual: !this.floater }
    for (const member of members) {
      const refusal = personRefusal(this.definition, { member, ...common }, now())
      if (refusal) return refusal
    }
    return undefined
  }

  /** Point-of-sale agents sell no sum of ten lakhs. */
  private canSell({ sumInsured }: PlanCard) {
    return !(isPointOfSale(this.app.session) && figure(sumInsured) === 1000000)
  }

  /** The priced answer; undefined once the user was told why there is none, or nobody waits for it. */
  private async getServiceResponse(sumOf: SumOf, instalments: string[]) {
    if (!this.ready('token')) return undefined
    const { run, app, definition, membersInsured } = this
    const request = enquiryRequest(app, definition, membersInsured, sumOf, instalments)
    const { answerIsCipher } = definition.product
    const answer = await app.service.ask<EnquiryData>(definition.enquiryPath, request, {
      answerIsCipher,
      needs: 'PurchaseResponse',
    })
    if (run !== this.run) return undefined
    if (answer?.ReturnCode === '0') return enquiryData(answer.Data)
    this.refuse(answer)
  }
}
