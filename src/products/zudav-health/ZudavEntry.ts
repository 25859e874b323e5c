import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { HealthYRVService } from './HealthYRVService'

/** Covers are put together for one kind of policy. */
export abstract class ZudavEntry extends MemberEntryPage {
  override async changePolicyType(type: string) {
    const before = this.PolicyTypeSelected
    await super.changePolicyType(type)
    if (this.PolicyTypeSelected !== before) this.app.ofSale(HealthYRVService).clearAll()
  }
}
