import { answerTo, type Given, given } from '../../core/given'
import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import { NO_WOMAN } from '../../kits/member-entry/checks'
import type { CkycResult } from '../../kits/plans/kyc'
import { PlanSelectionPage } from '../../kits/plans/PlanSelectionPage'
import { removalRefusal } from '../../kits/quoting/member-sums'
import { byBirth, cutChanged } from './covers'
import { zadidoPlans } from './plans'

export class BuyNerelResultPage extends PlanSelectionPage {
  readonly definition = zadidoPlans
  /** The registry has confirmed a buyer for a quotation. */
  private checked?: Given<true>

  override loadDisplayMemberData() {
    cutChanged(this.app, this.membersInsured, this.entered, byBirth)
    return super.loadDisplayMemberData()
  }

  /** One request prices the whole family for the sum that it has chosen. */
  protected override async getFamilyFoaterRespose() {
    return !this.refusesOwnSums() && (await this.priceFamily(this.ownSum, 0)) && this.cards.length > 0
  }

  /** At least one insured person is a woman. */
  override removeMember(member: MemberCard) {
    const others = this.tempMemberArray.filter(other => other !== member)
    const refusal = removalRefusal(this.tempMemberArray, this.floater)
    if (refusal || others.some(({ Gender }) => Gender === 'F')) return super.removeMember(member)
    this.app.service.showToast(NO_WOMAN)
  }

  protected override wasChecked({ ReferenceNo }: PlanCard) {
    return !!answerTo([ReferenceNo, this.sale.purchase.buyer], this.checked)
  }

  /** The premium is for the gender that was entered. */
  protected override takeRegistered(result: CkycResult) {
    super.takeRegistered({ ...result, gender: this.membersInsured[0].Gender })
    this.checked = given([this.insuranceDetailsToSend?.ReferenceNo, this.sale.purchase.buyer], true)
  }
}
