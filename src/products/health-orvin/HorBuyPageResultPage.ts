import type { Answer } from '../../core/answer'
import type { BuyingParameters } from '../../kits/plans/BuyingPage'
import type { PlanDefinition } from '../../kits/plans/definition'
import type { Limits } from '../../kits/plans/limits'
import { PlanSelectionPage } from '../../kits/plans/PlanSelectionPage'
import { AskedHome } from './AskedHome'
import { planChoice } from './plan-choice'
import { orvinPlans } from './plans'

interface OrvinParameters extends BuyingParameters {
  /** Those of the earlier member page, which are others. */
  limits?: Limits
}

export class HorBuyPageResultPage extends PlanSelectionPage<OrvinParameters> {
  readonly definition: PlanDefinition = { ...orvinPlans, ...this.params.limits }
  override readonly canRemove = false

  /** The pincode that the premiums are for. */
  private pricedFor?: string
  private readonly asked = this.app.ofSale(AskedHome)
  /** The back end cannot tell the zone. */
  private asksPincode = false

  override get controls() {
    const { sumInsuredOptions, membersInsured } = this
    const plan = planChoice(sumInsuredOptions, membersInsured, members => {
      this.membersInsured = members
      return this.loadDisplayMemberData()
    })
    return [plan, ...super.controls]
  }

  /** Another pincode may have been entered on the proposer page since, or only asked about. */
  override enter() {
    super.enter()
    this.takeHome()
    const { pincode } = this.membersInsured[0]
    const isPriced = pincode === this.pricedFor && pincode === this.asked.pincode
    if (!isPriced) this.loadDisplayMemberData()
  }

  /** The residence goes out with the proposer: in enquiries, in saves and on the next page. */
  private takeHome() {
    const { pincode, city, state } = this.app.service.HOR_Add
    Object.assign(this.membersInsured[0], { pincode, city, state })
  }

  override loadDisplayMemberData() {
    this.takeHome()
    const { pincode } = this.membersInsured[0]
    this.pricedFor = this.asked.pincode = pincode
    return super.loadDisplayMemberData()
  }

  protected override refuse(answer?: Answer) {
    this.asksPincode = answer?.ReturnCode === '810'
    super.refuse(answer)
  }

  override serviceResponseOkButton() {
    super.serviceResponseOkButton()
    if (this.asksPincode) this.app.nav.push('HorGetQuickQuotePincodePage')
    this.asksPincode = false
  }
}
