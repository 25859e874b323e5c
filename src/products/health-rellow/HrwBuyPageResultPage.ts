import { pairsRefusal } from '../../kits/member-entry/checks'
import { PlanSelectionPage } from '../../kits/plans/PlanSelectionPage'
import { rellowPlans } from './plans'

export class HrwBuyPageResultPage extends PlanSelectionPage {
  readonly definition = rellowPlans

  override generateQuote() {
    const refusal = pairsRefusal(this.tempMemberArray)
    if (refusal) this.app.service.showToast(refusal)
    else super.generateQuote()
  }
}
