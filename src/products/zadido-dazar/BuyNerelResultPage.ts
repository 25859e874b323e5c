import { answerTo, type Given, given } from '../../core/given'
import type { PlanCard } from '../../core/records'
import type { CkycResult } from '../../kits/plans/kyc'
import { PlanSelectionPage } from '../../kits/plans/PlanSelectionPage'
import { zadidoPlans } from './plans'

export class BuyNerelResultPage extends PlanSelectionPage {
  readonly definition = zadidoPlans
  /** The registry has confirmed a buyer for a quotation. */
  private checked?: Given<true>

  protected override wasChecked({ ReferenceNo }: PlanCard) {
    return !!answerTo([ReferenceNo, this.sale.purchase.buyer], this.checked)
  }

  /** The premium is for the gender that was entered. */
  protected override takeRegistered(result: CkycResult) {
    super.takeRegistered({ ...result, gender: this.membersInsured[0].Gender })
    this.checked = given([this.insuranceDetailsToSend?.ReferenceNo, this.sale.purchase.buyer], true)
  }
}
