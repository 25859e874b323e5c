import { PlanSelectionPage } from '../../kits/plans/PlanSelectionPage'
import { rellowPlans } from './plans'
import { RellowChoice } from './RellowChoice'

export class HrwBuyPageResultPage extends PlanSelectionPage {
  readonly definition = rellowPlans

  /** Writes a family's sub-limits into its cards, because the rows of the first save have none. */
  protected override startPurchase() {
    super.startPurchase()
    const { BaseSubLimit, optSubLimitToggle } = this.app.ofSale(RellowChoice)
    if (this.floater)
      for (const member of this.membersInsured) Object.assign(member, { BaseSubLimit, optSubLimitToggle })
  }
}
