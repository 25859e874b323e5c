import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { quenbyQuickQuote } from './members'

export class QbOfflineBuyPage extends MemberEntryPage {
  readonly definition = quenbyQuickQuote
}
