import { PlanSelectionPage } from '../../kits/plans/PlanSelectionPage'
import { INVALID_MOBILE } from '../../kits/proposal/contact'
import { quenbyPlans } from './plans'
import { isMadeUp, MADE_UP } from './product'

export class QbBuyPageResultPage extends PlanSelectionPage {
  readonly definition = quenbyPlans

  /** The mobile number of a buyer is checked more strictly than that of somebody who only gets the quote. */
  protected override contactRefusal() {
    const refusal = super.contactRefusal()
    if (this.buyer.sharing) return refusal
    const isWrong = refusal ? refusal.toast === INVALID_MOBILE : isMadeUp(this.buyer.contact.mobile)
    return isWrong ? { field: 'mobile', toast: MADE_UP } : refusal
  }
}
