import { describeTobacco } from '../../kits/review/describe'
import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { lunor } from './product'
import { lunorProposal } from './proposal'

export class BuyLunorPolicyReviewPage extends ProposalReview {
  readonly definition: ReviewDefinition = {
    product: lunorProposal,
    quoted: lunor,
    describe: describeTobacco,
    next: 'BuyHealthLunorDeclarationPage',
  }
}
