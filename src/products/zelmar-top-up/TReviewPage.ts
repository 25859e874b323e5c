import { describeGender } from '../../kits/review/describe'
import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { topUp } from './product'
import { topUpProposal } from './proposal'

export class TReviewPage extends ProposalReview {
  readonly definition: ReviewDefinition = {
    product: topUpProposal,
    quoted: topUp,
    pan: 'optional',
    describe: describeGender,
    next: 'TMedicaldeclarationPage',
  }
}
