import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { orvinQuickQuote } from './members'

export class HorOfflineBuyPage extends MemberEntryPage {
  readonly definition = orvinQuickQuote
}
