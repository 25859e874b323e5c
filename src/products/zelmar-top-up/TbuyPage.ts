import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { topUpMembers } from './members'

export class TbuyPage extends MemberEntryPage {
  readonly definition = topUpMembers

  /** Another deductible and sum may have been picked for the same persons. */
  override load() {
    super.load()
    const { session } = this.app
    this.insureAll(session.get('selectedSI') ?? '', session.get('selectDeduction') ?? '')
  }
}
