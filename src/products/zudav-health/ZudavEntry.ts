import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { HealthYRVService } from './HealthYRVService'

/** Nobody starts with the covers of the last customer. Those of a quick quote go along to the sale. */
export abstract class ZudavEntry extends MemberEntryPage {
  override load() {
    super.load()
    if (!this.quoted) this.app.single(HealthYRVService).clearAll()
  }

  override async changePolicyType(type: string) {
    const before = this.PolicyTypeSelected
    await super.changePolicyType(type)
    if (this.PolicyTypeSelected !== before) this.app.single(HealthYRVService).clearAll()
  }
}
