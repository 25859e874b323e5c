import type { MemberCard } from '../../core/members'
import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { topUpMembers } from './members'

export class TbuyPage extends MemberEntryPage {
  readonly definition = topUpMembers

  /** The members come back, with the type of their policy, when another deductible or sum was picked for them. */
  override load() {
    super.load()
    const { session } = this.app
    this.familySlide = session.get('selectedSI') ?? ''
    this.selectdeductSumInsured = session.get('selectDeduction') ?? ''
    const cards = session.record<MemberCard[]>('ShowDetails')
    if (!cards?.length) return
    this.membersShow = cards
    this.chosenType = this.membersInsured[0]?.PolicyType ?? this.chosenType
  }

  override onBackClick() {
    this.app.session.setRecord('ShowDetails', this.membersShow)
    super.onBackClick()
  }
}
