import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { rellow } from './product'
import { rellowProposal } from './proposal'

export class HrwPolicyReviewPage extends ProposalReview {
  readonly definition: ReviewDefinition = {
    product: rellowProposal,
    quoted: rellow,
    pan: 'optional',
    next: 'HrwHealthDeclarationPage',
  }
}
