import { PlanSelectionPage } from '../../kits/plans/PlanSelectionPage'
import { reriroPlans } from './plans'

export class BuyPageResultPage extends PlanSelectionPage {
  readonly definition = reriroPlans
}
