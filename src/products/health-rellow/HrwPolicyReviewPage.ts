import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { rellowProposal } from './proposal'

export class HrwPolicyReviewPage extends ProposalReview {
  readonly definition: ReviewDefinition = {
    product: rellowProposal,
    pan: 'optional',
    next: 'HrwHealthDeclarationPage',
  }
}
