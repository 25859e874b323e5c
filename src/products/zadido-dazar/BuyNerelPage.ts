import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { zadidoMembers } from './members'

export class BuyNerelPage extends MemberEntryPage {
  readonly definition = zadidoMembers
}
