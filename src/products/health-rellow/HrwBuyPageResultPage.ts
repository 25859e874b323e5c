import { pairsRefusal } from '../../kits/member-entry/checks'
import { PlanSelectionPage } from '../../kits/plans/PlanSelectionPage'
import { rellowPlans } from './plans'

export class HrwBuyPageResultPage extends PlanSelectionPage {
  readonly definition = rellowPlans

  /** The plan that the last customer chose is not this one's. */
  override load() {
    this.app.service.setDefaultHRW()
    super.load()
  }

  override generateQuote() {
    const refusal = pairsRefusal(this.tempMemberArray)
    if (refusal) this.app.service.showToast(refusal)
    else super.generateQuote()
  }
}
