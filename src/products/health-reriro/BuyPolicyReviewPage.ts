import { ProposalReview } from '../../kits/review/ProposalReview'
import { reriroProposal } from './proposal'

export class BuyPolicyReviewPage extends ProposalReview {
  readonly definition = {
    product: reriroProposal,
    next: 'BuyHealthDeclarationPage',
  }
}
