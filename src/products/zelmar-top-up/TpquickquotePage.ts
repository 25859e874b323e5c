import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { topUpQuickQuote } from './members'

export class TpquickquotePage extends MemberEntryPage {
  readonly definition = topUpQuickQuote
}
