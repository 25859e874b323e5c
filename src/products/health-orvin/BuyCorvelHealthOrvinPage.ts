import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { earlierMembers } from './members'

/** No page opens it any more but the earlier pincode page. */
export class BuyCorvelHealthOrvinPage extends MemberEntryPage {
  readonly definition = earlierMembers

  /** Who could be insured here can be beside the premiums too. */
  protected override openNext() {
    return this.app.nav.push(this.definition.next, { limits: this.definition })
  }
}
