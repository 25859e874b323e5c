import type { MemberCard } from '../../core/members'
import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { asksOccupation, earns } from '../../kits/member-entry/occupation'
import { combinedMembers } from './members'

export class CbBuyPage extends MemberEntryPage {
  readonly definition = combinedMembers

  protected override saveMemberData(card: MemberCard) {
    super.saveMemberData(card)
    const occupationCode = asksOccupation(card.code) ? this.form.occupationCode : ''
    Object.assign(card, {
      occupationCode,
      Occupation: occupationCode,
      OccupationName: this.occupations.find(({ code }) => code === occupationCode)?.title ?? '',
      AnnualIncome: occupationCode && (earns(occupationCode) ? this.form.annualIncome : '0'),
    })
  }
}
