import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { reriroProposal } from './proposal'

export class BuyPolicyReviewPage extends ProposalReview {
  readonly definition: ReviewDefinition = {
    product: reriroProposal,
    correctsCity: true,
    pan: 'required',
    next: 'BuyHealthDeclarationPage',
  }
}
