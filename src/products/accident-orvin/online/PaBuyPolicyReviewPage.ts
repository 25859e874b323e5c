import type { ReviewDefinition } from '../../../kits/review/ProposalReview'
import { AccidentReview } from '../AccidentReview'
import { accidentProposal } from '../proposal'

export class PaBuyPolicyReviewPage extends AccidentReview {
  readonly definition: ReviewDefinition = {
    product: accidentProposal,
    pan: 'required',
    next: 'PaBuyHealthDeclarationPage',
  }
}
