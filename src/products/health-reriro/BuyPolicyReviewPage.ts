import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { reriro } from './product'
import { reriroProposal } from './proposal'

export class BuyPolicyReviewPage extends ProposalReview {
  readonly definition: ReviewDefinition = {
    product: reriroProposal,
    quoted: reriro,
    correctsCity: true,
    pan: 'required',
    next: 'BuyHealthDeclarationPage',
  }
}
