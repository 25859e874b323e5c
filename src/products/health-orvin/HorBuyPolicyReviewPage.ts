import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { orvin } from './product'
import { orvinProposal } from './proposal'

export class HorBuyPolicyReviewPage extends ProposalReview {
  readonly definition: ReviewDefinition = {
    product: orvinProposal,
    quoted: orvin,
    pan: 'required',
    next: 'HorBuyHealthDeclarationPage',
  }
}
