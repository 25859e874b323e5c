import { AccidentNominees } from '../nominees'
import { accidentProposal } from '../proposal'

export class PaNomineeDetailsPage extends AccidentNominees {
  readonly definition = { product: accidentProposal, next: 'PaBuyPolicyReviewPage' }
}
