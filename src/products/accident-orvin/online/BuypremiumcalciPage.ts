import type { Answer } from '../../../core/answer'
import type { MemberCard } from '../../../core/members'
import { type Cover, coversFrom, sumsOf } from '../../../kits/covers/covers'
import { CoverChoice } from '../CoverChoice'
import { type AccidentData, insuredRows, pricedIn } from '../card'
import { askBreakUp, askPremiums } from '../enquiry'

interface Priced {
  displayMembers: MemberCard[]
  policyType: string
  ENQ_PolicyResponse: AccidentData
}

/** The highest amount for temporary disability, by the class of the occupation. */
const temporary: Record<string, number> = { 1: 3000000, 2: 2500000 }

/** The back end prices the covers: a changed choice is worked out anew before it goes on. */
export class BuypremiumcalciPage extends CoverChoice<Priced> {
  /** The premiums on show are not those of the covers on show. */
  hideRecalculate = true

  private readonly told = (answer?: Answer) => this.refuse(answer)

  override load() {
    this.show(this.params.ENQ_PolicyResponse)
  }

  private show(data: AccidentData) {
    this.people = this.params.displayMembers.map(member => {
      const covers = coversFrom(pricedIn(data)?.covers ?? [], member.code)
      const cap = temporary[member.occupationCategory ?? '']
      for (const cover of covers.filter(({ code }) => code === 'TT' && cap)) {
        cover.most = Math.min(cover.most, cap)
        cover.amount = Math.min(cover.amount, cap)
      }
      return { member, covers }
    })
    this.hideRecalculate = true
  }

  always({ code }: Cover) {
    return code === 'AD'
  }

  protected changed(cover: Cover) {
    cover.premium = 0
    this.hideRecalculate = false
  }

  override get action() {
    return this.hideRecalculate ? super.action : 'Recalculate'
  }

  override nextPageClick() {
    return this.hideRecalculate ? super.nextPageClick() : this.recalculateClick()
  }

  async recalculateClick() {
    const data = await this.price()
    if (data) this.show(data)
    return data
  }

  private price() {
    const members = this.params.displayMembers
    const rows = insuredRows(members, member => {
      const person = this.people.find(({ member: { code } }) => code === member.code)
      return sumsOf(person?.covers ?? [])
    })
    return askPremiums(this.app, { members, rows }, this.told)
  }

  async proceedtoNextPage() {
    const { app, params } = this
    const ENQ_PolicyResponse = await this.recalculateClick()
    const PremiumBreakup = ENQ_PolicyResponse && (await askBreakUp(app, ENQ_PolicyResponse, this.told))
    if (!PremiumBreakup) return
    app.session.set('isViewPopped', '')
    const { displayMembers, policyType: PolicyType } = params
    await app.nav.push('BuyPremiumlistviewPage', {
      displayMembers,
      PolicyType,
      ENQ_PolicyResponse,
      PremiumBreakup,
    })
    // Whoever comes back begins with the first person again.
    this.place = 0
  }
}
