import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { quenbyProposal } from './proposal'

export class QbBuyPolicyReviewPage extends ProposalReview {
  readonly definition: ReviewDefinition = { product: quenbyProposal, next: 'QbBuyHealthDeclarationPage' }
}
