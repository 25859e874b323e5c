import type { App } from '../../app/app'
import type { Refuse } from '../../core/answer'
import { now } from '../../core/clock'
import type { MemberCard } from '../../core/members'
import type { Sale } from '../../core/sale'
import { type SumInsuredOption, sumOf } from '../../core/sums'
import { Watched } from '../../core/watched'
import { asAnswered } from '../quoting/PremiumChoice'
import { sumOptions } from '../quoting/product'
import { type EnquiryData, enquiryData } from './answer'
import type { PlanDefinition } from './definition'
import { enquiryRequest } from './enquiry'
import { personRefusal } from './limits'

/** The page that shows the premiums. */
interface Shown {
  readonly definition: PlanDefinition
  readonly floater: boolean
}

/** Shows an answer, by its place in the series; tells whether it holds premiums that can all be bought. */
type Show = (answer: EnquiryData, index: number) => boolean

/** Fetches the premiums of the insured members. Where it is asked again meanwhile, only the last series counts. */
export class Pricing extends Watched {
  /** Not every premium could be fetched. */
  incomplete = false
  /** Why the members cannot be insured as they are now, or not for the chosen sum. */
  refusal = ''
  private run?: symbol

  constructor(
    private readonly app: App,
    private readonly sale: Sale,
    private readonly page: Shown,
    private readonly told: Refuse,
  ) {
    super()
  }

  get sumInsuredOptions(): SumInsuredOption[] {
    const { definition, floater } = this.page
    return sumOptions(this.app, definition, !floater).filter(option => !definition.needsExamination?.(option))
  }

  /** The sum insured that a member has chosen. */
  ownSum(member: MemberCard) {
    return sumOf(this.sumInsuredOptions, member)
  }

  /** The sums insured for which a family is priced. Those that it cannot have are left out later. */
  get familySums(): SumInsuredOption[] {
    const [{ insuredPlanTypeText, insuredCode }] = this.sale.insured
    const plan = this.sumInsuredOptions.filter(({ title }) => title.toUpperCase() === insuredPlanTypeText)
    return this.page.definition.series(plan, insuredCode)
  }

  /** Why one of these members cannot be insured for a sum. */
  membersRefusal(option: SumInsuredOption | undefined, members: MemberCard[], self = members[0]) {
    const common = { option, self, individual: !this.page.floater }
    for (const member of members) {
      const refusal = personRefusal(this.page.definition.limits, { member, ...common }, now())
      if (refusal) return refusal
    }
    return undefined
  }

  /** Ends a series under way: nobody waits for its premiums any more. */
  stop() {
    this.run = undefined
  }

  /** Fetches all anew. A family is priced for one way to pay. */
  async fetch(instalment: string, show: Show) {
    const run = Symbol()
    this.run = run
    this.incomplete = false
    this.refusal = this.page.definition.familyRefusal?.(this.sale.insured, this.app) ?? ''
    if (this.refusal) return
    // One loading indicator covers the page for the whole series, so that nobody starts a second series meanwhile.
    let complete = false
    try {
      complete = await this.app.service.whileLoading(
        this.page.floater ? this.fetchFamily(asAnswered(instalment), show) : this.fetchIndividual(show),
      )
    } finally {
      if (this.run === run || !this.run) this.incomplete = !complete && !this.refusal
    }
  }

  private async fetchIndividual(show: Show): Promise<boolean> {
    const { insured } = this.sale
    for (const member of insured)
      this.refusal ||= this.membersRefusal(this.ownSum(member), [member], insured[0]) ?? ''
    if (this.refusal) return false
    const codes = this.page.definition.tabs.map(({ code }) => code)
    const answer = await this.ask(member => this.ownSum(member), codes)
    return !!answer && show(answer, 0)
  }

  /** One request for each sum insured: the next leaves only after the last answer was shown. */
  private async fetchFamily(instalment: string, show: Show): Promise<boolean> {
    const { familySums: series, sale, page } = this
    const { insured } = sale
    const refusals = series.map(
      option => this.membersRefusal(option, insured) ?? page.definition.planRefusal?.(option, insured),
    )
    const priced: boolean[] = []
    for (const [index, option] of series.filter((_, index) => !refusals[index]).entries()) {
      const answer = await this.ask(() => option, [instalment])
      if (!answer) return false
      priced.push(show(answer, index))
    }
    const chosen = series.findIndex(({ sicode }) => sicode === insured[0].insuredCode)
    this.refusal = refusals[Math.max(0, chosen)] ?? ''
    return priced.length > 0 && priced.every(Boolean)
  }

  /** The answer with its premiums; undefined where the user was told why there is none, or nobody waits any more. */
  private async ask(sumOf: (member: MemberCard) => SumInsuredOption | undefined, instalments: string[]) {
    const { run, app, sale, page } = this
    if (!app.session.isSignedIn) return void app.service.logoutOnTokenIssue()
    const { enquiryPath, product } = page.definition
    const request = enquiryRequest(app, page.definition, sale.insured, sumOf, instalments)
    const { answerIsCipher } = product
    const answer = await app.service.ask<EnquiryData>(enquiryPath, request, {
      answerIsCipher,
      needs: 'PurchaseResponse',
    })
    if (run !== this.run) return undefined
    if (answer?.ReturnCode === '0') return enquiryData(answer.Data)
    this.told(answer)
  }
}
