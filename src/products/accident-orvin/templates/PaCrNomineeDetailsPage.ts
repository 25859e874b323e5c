import { usualAppointees } from '../../../kits/proposal/nominee'
import { AccidentNominees } from '../AccidentNominees'
import { templateProposal } from '../proposal'

export class PaCrNomineeDetailsPage extends AccidentNominees {
  readonly definition = {
    product: templateProposal,
    next: 'PaCrBuyPolicyReviewPage',
    appointees: usualAppointees,
  }
}
