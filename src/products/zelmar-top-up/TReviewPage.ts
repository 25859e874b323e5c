import { genderText } from '../../kits/proposal/gender'
import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { topUp } from './product'
import { topUpProposal } from './proposal'

export class TReviewPage extends ProposalReview {
  readonly definition: ReviewDefinition = {
    product: topUpProposal,
    quoted: topUp,
    pan: 'optional',
    /** A gender reads as it is sent. */
    describe: member => {
      member.genderText = genderText(member.Gender ?? '', topUpProposal)
    },
    next: 'TMedicaldeclarationPage',
  }
}
