import type { MemberCard } from '../../core/members'
import type { CkycResult } from '../../kits/plans/kyc'
import { PlanSelectionPage } from '../../kits/plans/PlanSelectionPage'
import { zadidoPlans } from './plans'

export class BuyNerelResultPage extends PlanSelectionPage {
  readonly definition = zadidoPlans

  /** One request prices the whole family for the sum that it has chosen. */
  protected override async getFamilyFoaterRespose() {
    return !this.refusesOwnSums() && (await this.priceFamily(this.ownSum, 0)) && this.cards.length > 0
  }

  /** At least one insured person is a woman. */
  override removeMember(member: MemberCard) {
    const others = this.tempMemberArray.filter(other => other !== member)
    if (others.some(({ Gender }) => Gender === 'F')) return super.removeMember(member)
    this.app.service.showToast('Atleast one member should be Female to proceed forward.')
  }

  protected override takeRegistered(result: CkycResult) {
    super.takeRegistered(result)
    const [proposer] = this.membersInsured
    proposer.InsuredGender = proposer.Gender
  }
}
