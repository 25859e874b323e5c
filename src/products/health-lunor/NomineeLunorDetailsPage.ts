import { type NomineeDefinition, NomineePage } from '../../kits/nominee/NomineePage'
import { lunorProposal } from './proposal'

export class NomineeLunorDetailsPage extends NomineePage {
  readonly definition: NomineeDefinition = {
    product: lunorProposal,
    next: 'BuyLunorPolicyReviewPage',
  }
}
