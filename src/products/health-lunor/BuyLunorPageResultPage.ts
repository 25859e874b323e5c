import { PlanSelectionPage } from '../../kits/plans/PlanSelectionPage'
import { lunorPlans } from './plans'

export class BuyLunorPageResultPage extends PlanSelectionPage {
  readonly definition = lunorPlans
}
