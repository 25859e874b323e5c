import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { lunorProposal } from './proposal'

export class BuyLunorPolicyReviewPage extends ProposalReview {
  readonly definition: ReviewDefinition = {
    product: lunorProposal,
    describe(member) {
      member.tobbaccoText = member.tobbacco === 'Y' ? 'Tobbacco consumer' : 'Non Tobbacco consumer'
    },
    next: 'BuyHealthLunorDeclarationPage',
  }
}
