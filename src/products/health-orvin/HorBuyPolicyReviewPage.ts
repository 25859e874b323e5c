import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { orvinProposal } from './proposal'

export class HorBuyPolicyReviewPage extends ProposalReview {
  readonly definition: ReviewDefinition = {
    product: orvinProposal,
    pan: 'required',
    next: 'HorBuyHealthDeclarationPage',
  }
}
