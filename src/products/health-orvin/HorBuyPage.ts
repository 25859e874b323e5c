import type { MemberCard } from '../../core/members'
import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { sumOptions } from '../../kits/quoting/product'
import { orvinMembers } from './members'
import { orvin } from './product'

export class HorBuyPage extends MemberEntryPage {
  readonly definition = orvinMembers
  /** The page for the pincode comes between, and hands nothing on. This page then writes its own members there. */
  private readonly fromQuickQuote: MemberCard[] = this.app.session.record('quickQuoteMembersDetails') ?? []

  protected override get quoted() {
    return this.fromQuickQuote
  }

  /** A quick quote may have been for the same sum in another plan. */
  override optionOf(code: string) {
    const quoted = sumOptions(this.app, orvin, this.individual).find(({ sicode }) => sicode === code)
    return this.sumInsuredOptions.find(({ suminsured }) => suminsured === quoted?.suminsured)
  }
}
