import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { merrowEntry } from './members'

export class BuyMerrowPage extends MemberEntryPage {
  readonly definition = merrowEntry
}
