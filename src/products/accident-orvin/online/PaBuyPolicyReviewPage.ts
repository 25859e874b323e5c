import { AccidentReview } from '../AccidentReview'
import { accidentProposal } from '../proposal'

export class PaBuyPolicyReviewPage extends AccidentReview {
  readonly definition = { product: accidentProposal, next: 'PaBuyHealthDeclarationPage' }
}
