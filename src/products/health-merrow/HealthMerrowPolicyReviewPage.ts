import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { merrowProposal } from './proposal'

export class HealthMerrowPolicyReviewPage extends ProposalReview {
  readonly definition: ReviewDefinition = {
    product: merrowProposal,
    describe(member) {
      member.TobaccoText = member.Tobacco === 'Y' ? 'Tobacco consumer' : 'Non Tobacco consumer'
    },
    next: 'HealthMerrowMedicalDeclarationPage',
  }

  override get policyFacts() {
    const isCovered = this.selectedCardArray.Request.Consumable === 'Y'
    return { ...super.policyFacts, Consumables: isCovered ? 'Covered' : 'Not covered' }
  }
}
