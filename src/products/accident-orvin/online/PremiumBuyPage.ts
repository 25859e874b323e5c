import type { MemberCard } from '../../../core/members'
import { AccidentMembers } from '../AccidentMembers'
import { insuredRows } from '../card'
import { askPremiums } from '../enquiry'

/** Asks who is to be insured, and fetches the amounts that these persons can have. */
export class PremiumBuyPage extends AccidentMembers {
  readonly people = this.app.data?.PA_MembersLst ?? []
  readonly occupations = (this.app.data?.Masters.PA_Occupation ?? []).map(
    ({ OccupationCode, occupationName, category }) => ({
      code: OccupationCode,
      title: occupationName,
      riskClass: category,
    }),
  )
  protected readonly nobody = "Please insure atleast 'self' to proceed."

  private isSaved(title: string) {
    return this.membersInsured.some(card => card.title === title)
  }

  protected override tapRefusal(card: MemberCard) {
    const refusal = super.tapRefusal(card)
    if (refusal || card.title !== 'Child2' || this.isSaved('Child1')) return refusal
    return 'Please fill in Child1 details to move ahead'
  }

  protected override removalRefusal({ title }: MemberCard) {
    return title === 'Child1' && this.isSaved('Child2')
      ? 'Please delete Child2 details to move ahead'
      : undefined
  }

  protected override occupationRefusal(code: string) {
    const isRisky = this.occupations.some(row => row.code === code && row.riskClass === '3')
    return isRisky
      ? 'We apologize that you cannot purchase on app. Kindly Contact our nearest branch office.'
      : super.occupationRefusal(code)
  }

  protected async goOn() {
    if (!this.ready('network')) return
    const { membersInsured: members } = this
    const rows = insuredRows(members, () => () => '')
    const ENQ_PolicyResponse = await askPremiums(this.app, { members, rows }, answer =>
      this.refuseOrSignIn(answer),
    )
    if (ENQ_PolicyResponse) await this.chooseCovers('BuypremiumcalciPage', { ENQ_PolicyResponse })
  }
}
