import { figure } from '../../core/amounts'
import { isInsured } from '../../core/members'
import { type CkycResult, registeredDate } from '../../kits/plans/kyc'
import { PlanSelectionPage } from '../../kits/plans/PlanSelectionPage'
import { topUpPlans } from './plans'
import { coverAbove } from './product'

export class TBuyPageResultPage extends PlanSelectionPage {
  readonly definition = topUpPlans

  /** Individual policies are priced and shown in the same way. */
  override get floater() {
    return true
  }

  /** The sum insured is not chosen here: it was picked with the deductible. */
  override get sharesSum() {
    return false
  }

  /** The deductible belongs to the policy, and takes nothing off its premium. */
  override get losesDeductible() {
    return false
  }

  /** The answers have premiums for all ways to pay: only those for the chosen way are shown. */
  override get cardsOnShow() {
    return super.cardsOnShow.filter(({ Installment }) => Installment.toUpperCase() === this.installTyp)
  }

  override get offers() {
    const { app, cardsOnShow: cards } = this
    return super.offers.map((offer, i) => ({ ...offer, title: coverAbove(app, figure(cards[i].sumInsured)) }))
  }

  protected override takeRegistered(result: CkycResult) {
    super.takeRegistered(result)
    const [proposer] = this.sale.members
    if (!isInsured(proposer)) proposer.age ||= registeredDate(result)
  }
}
