import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { topUpProposal } from './proposal'

export class TReviewPage extends ProposalReview {
  readonly definition: ReviewDefinition = { product: topUpProposal, next: 'TMedicaldeclarationPage' }
}
