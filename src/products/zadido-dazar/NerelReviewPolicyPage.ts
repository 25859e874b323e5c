import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { zadidoProposal } from './proposal'

export class NerelReviewPolicyPage extends ProposalReview {
  readonly definition: ReviewDefinition = { product: zadidoProposal, next: 'BuyNerelDeclarationPage' }
}
