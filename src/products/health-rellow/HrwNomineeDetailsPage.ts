import { type NomineeDefinition, NomineePage } from '../../kits/nominee/NomineePage'
import { rellowProposal } from './proposal'

export class HrwNomineeDetailsPage extends NomineePage {
  readonly definition: NomineeDefinition = { product: rellowProposal, next: 'HrwPolicyReviewPage' }
}
