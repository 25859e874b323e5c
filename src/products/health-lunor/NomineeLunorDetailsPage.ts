import { NomineePage } from '../../kits/nominee/NomineePage'
import { lunorProposal } from './proposal'

export class NomineeLunorDetailsPage extends NomineePage {
  readonly definition = {
    product: lunorProposal,
    notOffered: ['Live-In Partner'],
    quietWhenUnanswered: true as const,
    next: 'BuyLunorPolicyReviewPage',
  }
}
