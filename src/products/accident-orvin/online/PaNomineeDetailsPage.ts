import { AccidentNominees } from '../AccidentNominees'
import { accidentProposal } from '../proposal'

export class PaNomineeDetailsPage extends AccidentNominees {
  readonly definition = { product: accidentProposal, next: 'PaBuyPolicyReviewPage' }
}
