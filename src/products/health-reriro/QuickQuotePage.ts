import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { reriroQuickQuote } from './members'

export class QuickQuotePage extends MemberEntryPage {
  readonly definition = reriroQuickQuote
}
