import { type NomineeDefinition, NomineePage } from '../../kits/nominee/NomineePage'
import { zudavProposal } from './proposal'

export class YrvNomineeDetailsPage extends NomineePage {
  readonly definition: NomineeDefinition = {
    product: zudavProposal,
    next: 'YrvPolicyReviewPage',
  }
}
