import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { zudavProposal } from './proposal'

export class YrvPolicyReviewPage extends ProposalReview {
  readonly definition: ReviewDefinition = {
    product: zudavProposal,
    describe(member) {
      member.tobbaccoText = member.tobbacco === 'Y' ? 'Tobbacco consumer' : 'Non Tobbacco consumer'
    },
    next: 'BuyYrvDeclarationPage',
  }
}
