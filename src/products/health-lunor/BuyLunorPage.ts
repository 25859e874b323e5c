import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { lunorMembers } from './members'

export class BuyLunorPage extends MemberEntryPage {
  readonly definition = lunorMembers
}
