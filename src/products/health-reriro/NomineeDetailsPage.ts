import { type NomineeDefinition, NomineePage } from '../../kits/nominee/NomineePage'
import { reriroProposal } from './proposal'

export class NomineeDetailsPage extends NomineePage {
  readonly definition: NomineeDefinition = {
    product: reriroProposal,
    next: 'BuyPolicyReviewPage',
  }
}
