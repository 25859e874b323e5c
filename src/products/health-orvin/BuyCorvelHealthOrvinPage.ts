import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { earlierMembers } from './members'

/** No page opens it any more but the earlier pincode page. */
export class BuyCorvelHealthOrvinPage extends MemberEntryPage {
  readonly definition = earlierMembers

  /** The premium page keeps to the limits of this page. */
  protected override openNext() {
    return this.app.nav.push(this.definition.next, { limits: this.definition })
  }
}
