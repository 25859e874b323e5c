import { type NomineeDefinition, NomineePage } from '../../kits/nominee/NomineePage'
import { combinedProposal } from './proposal'

export class CbNomineeDetailsPage extends NomineePage {
  readonly definition: NomineeDefinition = {
    product: combinedProposal,
    next: 'CbBuyPolicyReviewPage',
  }
}
