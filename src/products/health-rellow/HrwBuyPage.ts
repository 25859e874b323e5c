import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { rellowMembers } from './members'

export class HrwBuyPage extends MemberEntryPage {
  readonly definition = rellowMembers

  /** True for a family that was quoted before sign-in: it keeps its sum insured. */
  hideDisableCards = false

  override load() {
    super.load()
    this.hideDisableCards = !!this.familySlide && this.sale.quoted[0]?.PolicyType === this.PolicyTypeSelected
  }

  override get sumInsuredOptions() {
    const options = super.sumInsuredOptions
    return this.hideDisableCards ? options.filter(({ sicode }) => sicode === this.familySlide) : options
  }

  override async changePolicyType(type: string) {
    await super.changePolicyType(type)
    if (this.individual) this.hideDisableCards = false
  }
}
