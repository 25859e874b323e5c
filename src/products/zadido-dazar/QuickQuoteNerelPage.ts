import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { zadidoQuickQuote } from './members'

export class QuickQuoteNerelPage extends MemberEntryPage {
  readonly definition = zadidoQuickQuote
}
