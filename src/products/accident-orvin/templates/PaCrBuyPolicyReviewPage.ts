import { AccidentReview } from '../AccidentReview'
import { templateProposal } from '../proposal'

export class PaCrBuyPolicyReviewPage extends AccidentReview {
  readonly definition = { product: templateProposal, next: 'PaCrBuyHealthDeclarationPage' }
}
