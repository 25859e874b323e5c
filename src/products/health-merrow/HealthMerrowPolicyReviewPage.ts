import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { merrow } from './product'
import { merrowProposal } from './proposal'

export class HealthMerrowPolicyReviewPage extends ProposalReview {
  readonly definition: ReviewDefinition = {
    product: merrowProposal,
    quoted: merrow,
    describe(member) {
      member.TobaccoText = member.Tobacco === 'Y' ? 'Tobacco consumer' : 'Non Tobacco consumer'
    },
    next: 'HealthMerrowMedicalDeclarationPage',
  }
}
