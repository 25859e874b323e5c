import { NomineePage } from '../../kits/nominee/NomineePage'
import { reriroProposal } from './proposal'

export class NomineeDetailsPage extends NomineePage {
  readonly definition = {
    product: reriroProposal,
    emailChecks: ['relation', 'name', 'date', 'dateValid', 'appointeeName', 'appointeeRelation'] as const,
    next: 'BuyPolicyReviewPage',
  }
}
