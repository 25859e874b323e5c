import { answerTo, type Given, given } from '../../core/given'
import type { PlanCard } from '../../core/records'
import type { CkycResult } from '../../kits/plans/kyc'
import { PlanSelectionPage } from '../../kits/plans/PlanSelectionPage'
import { zadidoPlans } from './plans'

export class BuyNerelResultPage extends PlanSelectionPage {
  readonly definition = zadidoPlans
  /** Set once the KYC registry has confirmed the buyer, for that buyer and quotation alone. */
  private checked?: Given<true>

  protected override wasChecked({ ReferenceNo }: PlanCard) {
    return !!answerTo([ReferenceNo, this.sale.purchase.buyer], this.checked)
  }

  /** The gender stays as entered, because the premium was worked out for it. */
  protected override takeRegistered(result: CkycResult) {
    super.takeRegistered({ ...result, gender: this.membersInsured[0].Gender })
    this.checked = given([this.insuranceDetailsToSend?.ReferenceNo, this.sale.purchase.buyer], true)
  }
}
