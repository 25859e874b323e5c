import { type NomineeDefinition, NomineePage } from '../../kits/nominee/NomineePage'
import { merrowProposal } from './proposal'

export class BuyMerrowNomineeDetailsPage extends NomineePage {
  readonly definition: NomineeDefinition = {
    product: merrowProposal,
    next: 'HealthMerrowPolicyReviewPage',
  }
}
