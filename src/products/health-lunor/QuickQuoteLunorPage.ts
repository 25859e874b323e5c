import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { lunorQuickQuote } from './members'

export class QuickQuoteLunorPage extends MemberEntryPage {
  readonly definition = lunorQuickQuote
}
