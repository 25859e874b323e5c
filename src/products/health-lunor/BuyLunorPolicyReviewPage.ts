import { describeTobacco } from '../../kits/review/describe'
import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { lunorProposal } from './proposal'

export class BuyLunorPolicyReviewPage extends ProposalReview {
  readonly definition: ReviewDefinition = {
    product: lunorProposal,
    describe: describeTobacco,
    next: 'BuyHealthLunorDeclarationPage',
  }
}
