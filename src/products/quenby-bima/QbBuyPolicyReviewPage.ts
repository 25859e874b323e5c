import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { quenby } from './product'
import { quenbyProposal } from './proposal'

export class QbBuyPolicyReviewPage extends ProposalReview {
  readonly definition: ReviewDefinition = {
    product: quenbyProposal,
    quoted: quenby,
    next: 'QbBuyHealthDeclarationPage',
  }
}
