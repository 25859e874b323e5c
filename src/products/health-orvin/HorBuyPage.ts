import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { orvinMembers } from './members'

export class HorBuyPage extends MemberEntryPage {
  readonly definition = orvinMembers
}
