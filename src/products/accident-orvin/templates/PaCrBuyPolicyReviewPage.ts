import type { ReviewDefinition } from '../../../kits/review/ProposalReview'
import { AccidentReview } from '../AccidentReview'
import { templateProposal } from '../proposal'

export class PaCrBuyPolicyReviewPage extends AccidentReview {
  readonly definition: ReviewDefinition = {
    product: templateProposal,
    pan: 'required',
    next: 'PaCrBuyHealthDeclarationPage',
  }
}
