import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { sumOptions } from '../../kits/quoting/product'
import { orvinMembers } from './members'
import { orvin } from './product'

export class HorBuyPage extends MemberEntryPage {
  readonly definition = orvinMembers

  /** A quick quote may have been for the same sum in another plan. */
  override optionOf(code: string) {
    const quoted = sumOptions(this.app, orvin, this.individual).find(({ sicode }) => sicode === code)
    return this.sumInsuredOptions.find(({ suminsured }) => suminsured === quoted?.suminsured)
  }
}
