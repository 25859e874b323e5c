import { type NomineeDefinition, NomineePage } from '../../kits/nominee/NomineePage'
import { topUpProposal } from './proposal'

export class TNomineeDetailsPage extends NomineePage {
  readonly definition: NomineeDefinition = {
    product: topUpProposal,
    keepsAppointee: true,
    next: 'TReviewPage',
  }
}
