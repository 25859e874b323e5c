import { PlanSelectionPage } from '../../kits/plans/PlanSelectionPage'
import { rellowPlans } from './plans'
import { RellowChoice } from './RellowChoice'

export class HrwBuyPageResultPage extends PlanSelectionPage {
  readonly definition = rellowPlans

  /** The cards of a family tell its limits: the rows of the first save have none. */
  protected override startPurchase() {
    super.startPurchase()
    const { BaseSubLimit, optSubLimitToggle } = this.app.ofSale(RellowChoice)
    if (this.floater)
      for (const member of this.membersInsured) Object.assign(member, { BaseSubLimit, optSubLimitToggle })
  }
}
