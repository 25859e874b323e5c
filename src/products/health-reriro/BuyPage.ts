import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { reriroMembers } from './members'

export class BuyPage extends MemberEntryPage {
  readonly definition = reriroMembers
}
