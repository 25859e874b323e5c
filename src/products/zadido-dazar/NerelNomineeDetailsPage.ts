import { type NomineeDefinition, NomineePage } from '../../kits/nominee/NomineePage'
import { zadidoProposal } from './proposal'

export class NerelNomineeDetailsPage extends NomineePage {
  readonly definition: NomineeDefinition = { product: zadidoProposal, next: 'NerelReviewPolicyPage' }
}
