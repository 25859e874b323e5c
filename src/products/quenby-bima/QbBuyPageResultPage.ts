import { PlanSelectionPage } from '../../kits/plans/PlanSelectionPage'
import { quenbyPlans } from './plans'
import { isMadeUp, MADE_UP } from './product'

export class QbBuyPageResultPage extends PlanSelectionPage {
  readonly definition = quenbyPlans
  override readonly canRemove = false

  protected override contactRefusal() {
    const isWrong = isMadeUp(this.contact.mobile)
    return super.contactRefusal() ?? (isWrong ? { field: 'mobile', toast: MADE_UP } : undefined)
  }
}
