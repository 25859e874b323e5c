import { groupThousands } from '../../core/amounts'
import { ProposalReview } from '../../kits/review/ProposalReview'
import { reriroProposal } from './proposal'

export class BuyPolicyReviewPage extends ProposalReview {
  readonly definition = {
    product: reriroProposal,
    individual: 'HKI',
    group: groupThousands,
    thirdGender: 'Others',
    next: 'BuyHealthDeclarationPage',
  }
}
