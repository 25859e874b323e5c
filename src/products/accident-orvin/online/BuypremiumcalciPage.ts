import type { Refuse } from '../../../core/answer'
import type { MemberCard } from '../../../core/members'
import { asChosen, type Cover, sumsOf, withoutDeath } from '../../../kits/covers/covers'
import { CoverChoice, type CoverParams } from '../CoverChoice'
import { type AccidentData, insuredRows, pricedIn, type Term, yearIn } from '../card'
import { askBreakUp, askPremiums, isEmployee } from '../enquiry'
import { premiumBy } from '../summary'
import { personCovers } from './person-covers'

interface Priced extends CoverParams {
  ENQ_PolicyResponse: AccidentData
}

/** The highest amount for temporary disability, by the class of the occupation. */
const temporary: Record<string, number> = { 1: 3000000, 2: 2500000 }

/** The back end prices the covers. After a change, it has to do so again before the sale goes on. */
export class BuypremiumcalciPage extends CoverChoice<Priced> {
  /** False after a change of the covers, until they are priced again. */
  hideRecalculate = true
  /** The dates of birth that the premiums are for. */
  private births = ''
  /** What a year costs by the last answer. */
  private aYear?: Term

  private readonly told: Refuse = answer => this.refuse(answer)

  override load() {
    this.show(this.params.ENQ_PolicyResponse)
    this.restore()
    if (!this.hideRecalculate) this.recalculateClick()
  }

  /** Opens the first person's tab. After a return, dates of birth may have been corrected. */
  override enter() {
    this.place = 0
    if (this.births !== birthsOf(this.membersInsured)) this.recalculateClick()
  }

  private show(data: AccidentData) {
    const before = this.people
    this.births = birthsOf(this.membersInsured)
    this.aYear = yearIn(data)
    this.people = this.membersInsured.map((member, i) => ({
      member,
      covers: asChosen(coversOf(member, data), before[i]?.covers),
    }))
    this.hideRecalculate = true
  }

  protected changed(cover: Cover) {
    cover.premium = 0
    this.hideRecalculate = false
  }

  /** Nobody else's loan is protected without Self's. */
  override take(cover: Cover, taken: boolean) {
    super.take(cover, taken)
    if (taken || cover.code !== 'LP' || this.place) return
    for (const { covers } of this.people) {
      for (const other of covers) if (other.code === 'LP' && other.taken) super.take(other, false)
    }
  }

  /** A changed cover has no price yet. */
  get premium() {
    const { aYear, people, app } = this
    if (!aYear || !this.hideRecalculate) return 0
    return premiumBy(aYear, this.yearly, { isFamily: people.length > 1, isEmployee: isEmployee(app) })
  }

  override get action() {
    return this.hideRecalculate ? super.action : 'Recalculate'
  }

  override nextPageClick() {
    return this.hideRecalculate ? super.nextPageClick() : this.recalculateClick()
  }

  /** The insured persons with the covers on show, for an enquiry. */
  private get rows() {
    return insuredRows(this.membersInsured, member =>
      sumsOf(this.people.find(person => person.member === member)?.covers ?? []),
    )
  }

  async recalculateClick(rows = this.rows, told = this.told) {
    for (const [place, { covers }] of this.people.entries()) {
      const refusal = withoutDeath(covers)
      if (!refusal) continue
      this.place = place
      return void this.app.service.showToast(refusal)
    }
    const data = await askPremiums(this.app, { members: this.membersInsured, rows }, told)
    if (data) this.show(data)
    return data
  }

  async proceedtoNextPage() {
    const { app, params, rows: ben } = this
    const ENQ_PolicyResponse = await this.recalculateClick(ben, answer => this.refuseOrSignIn(answer))
    const PremiumBreakup = ENQ_PolicyResponse && (await askBreakUp(app, ENQ_PolicyResponse, this.told))
    if (!PremiumBreakup) return
    const answer = { ENQ_PolicyResponse, PremiumBreakup, ben }
    await app.nav.push('BuyPremiumlistviewPage', { PolicyType: params.policyType, ...answer })
  }
}

const birthsOf = (members: MemberCard[]) => members.map(({ age }) => age).join()

function coversOf(member: MemberCard, data: AccidentData): Cover[] {
  const covers = personCovers(member, pricedIn(data)?.covers ?? [])
  const cap = temporary[member.occupationCategory ?? ''] ?? Number.POSITIVE_INFINITY
  for (const cover of covers.filter(({ code }) => code === 'TT')) {
    cover.most = Math.min(cover.most, cap)
    cover.amount = Math.min(cover.amount, cap)
  }
  return covers
}
