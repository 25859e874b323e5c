import { describeTobacco } from '../../kits/review/describe'
import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { zudav } from './product'
import { zudavProposal } from './proposal'

export class YrvPolicyReviewPage extends ProposalReview {
  readonly definition: ReviewDefinition = {
    product: zudavProposal,
    quoted: zudav,
    describe: describeTobacco,
    next: 'BuyYrvDeclarationPage',
  }
}
