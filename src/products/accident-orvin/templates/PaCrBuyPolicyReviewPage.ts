import { usualAppointees } from '../../../kits/proposal/nominee'
import { AccidentReview } from '../AccidentReview'
import { templateProposal } from '../proposal'

export class PaCrBuyPolicyReviewPage extends AccidentReview {
  readonly definition: AccidentReview['definition'] = {
    product: templateProposal,
    pan: 'required',
    next: 'PaCrBuyHealthDeclarationPage',
    appointees: usualAppointees,
  }
}
