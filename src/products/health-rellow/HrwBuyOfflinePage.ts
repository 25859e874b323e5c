import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { rellowQuickQuote } from './members'

export class HrwBuyOfflinePage extends MemberEntryPage {
  readonly definition = rellowQuickQuote
}
