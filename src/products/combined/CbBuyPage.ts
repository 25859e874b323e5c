import type { MemberCard } from '../../core/members'
import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { asksOccupation, earns } from '../../kits/member-entry/occupation'
import { combinedMembers } from './members'

export class CbBuyPage extends MemberEntryPage {
  readonly definition = combinedMembers

  protected override saveMemberData(card: MemberCard) {
    super.saveMemberData(card)
    const { occupationCode, annualIncome } = this.form
    card.occupationCode = occupationCode
    // Children's occupations are asked for on the proposer page.
    if (!asksOccupation(card.code)) return
    Object.assign(card, {
      Occupation: occupationCode,
      OccupationName: this.occupations.find(({ code }) => code === occupationCode)?.title ?? '',
      AnnualIncome: earns(occupationCode) ? annualIncome : '0',
    })
  }
}
