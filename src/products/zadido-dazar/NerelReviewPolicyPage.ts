import { describeGender } from '../../kits/review/describe'
import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { zadido } from './product'
import { zadidoProposal } from './proposal'

export class NerelReviewPolicyPage extends ProposalReview {
  readonly definition: ReviewDefinition = {
    product: zadidoProposal,
    quoted: zadido,
    describe: describeGender,
    next: 'BuyNerelDeclarationPage',
  }
}
