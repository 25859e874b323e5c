import { AccidentNominees } from '../nominees'
import { templateProposal } from '../proposal'

export class PaCrNomineeDetailsPage extends AccidentNominees {
  readonly definition = { product: templateProposal, next: 'PaCrBuyPolicyReviewPage' }
}
