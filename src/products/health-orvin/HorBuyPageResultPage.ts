import type { Answer } from '../../core/answer'
import type { PlanDefinition } from '../../kits/plans/definition'
import type { Limits } from '../../kits/plans/limits'
import { PlanSelectionPage } from '../../kits/plans/PlanSelectionPage'
import { PincodeLookup } from '../../kits/proposer/PincodeLookup'
import { codeOf } from '../../ui/choices'
import { planChoice } from './plan-choice'
import { orvinPlans } from './plans'

interface OrvinParameters {
  /** The earlier member page hands over its own limits. */
  limits?: Limits
}

export class HorBuyPageResultPage extends PlanSelectionPage<OrvinParameters> {
  readonly definition: PlanDefinition = {
    ...orvinPlans,
    limits: this.params.limits ?? orvinPlans.limits,
  }

  /** The back end could not tell the zone: the agent is asked for the pincode again. */
  private asksPincode = false

  /** One plan insures everybody, including persons who were entered after it had been chosen here. */
  override load() {
    const { sumInsuredOptions, membersInsured } = this
    const { code, choices, choose } = planChoice(sumInsuredOptions, membersInsured)
    const plans = choices.map(codeOf)
    const isMixed = new Set(membersInsured.map(card => card.insuredPlanTypeText)).size > 1
    if (isMixed && plans.length) choose(plans.includes(code) ? code : plans[0])
    return super.load()
  }

  override get controls() {
    const { sumInsuredOptions, membersInsured } = this
    const plan = planChoice(sumInsuredOptions, membersInsured, () => this.loadDisplayMemberData())
    return [plan, ...super.controls]
  }

  /** If the agent left the proposer page early, the city of a new pincode has not been looked up yet. */
  override async loadDisplayMemberData() {
    const [proposer] = this.sale.members
    this.asks()
    if (!proposer.city)
      await this.app.service.whileLoading(new PincodeLookup(this.app).stateCityService(proposer))
    await super.loadDisplayMemberData()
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
