import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { topUpQuickQuote } from './quick-quote'

export class TpquickquotePage extends MemberEntryPage {
  readonly definition = topUpQuickQuote
}
