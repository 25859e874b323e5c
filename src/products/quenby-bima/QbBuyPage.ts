import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { quenbyMembers } from './members'

export class QbBuyPage extends MemberEntryPage {
  readonly definition = quenbyMembers
}
