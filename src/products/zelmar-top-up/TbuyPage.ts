import type { MemberCard } from '../../core/members'
import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { topUpMembers } from './members'

export class TbuyPage extends MemberEntryPage {
  readonly definition = topUpMembers

  /** The members come back when another deductible or sum was picked for them. */
  override load() {
    super.load()
    const { session } = this.app
    this.familySlide = session.get('selectedSI') ?? ''
    this.selectdeductSumInsured = session.get('selectDeduction') ?? ''
    const cards = session.record<MemberCard[]>('ShowDetails')
    if (cards?.length) this.membersShow = cards
  }

  override onBackClick() {
    this.app.session.setRecord('ShowDetails', this.membersShow)
    super.onBackClick()
  }
}
