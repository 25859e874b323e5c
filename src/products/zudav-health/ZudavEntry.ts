import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { HealthYRVService } from './HealthYRVService'

/** If another type of policy takes out all members, their covers go, too. Those of a quick quote stay. */
export abstract class ZudavEntry extends MemberEntryPage {
  override async changePolicyType(type: string) {
    const { length: insured } = this.membersInsured
    await super.changePolicyType(type)
    if (insured && !this.membersInsured.length) this.app.ofSale(HealthYRVService).clearAll()
  }
}
