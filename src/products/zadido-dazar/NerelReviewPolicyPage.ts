import { genderText } from '../../kits/proposal/gender'
import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { zadido } from './product'
import { zadidoProposal } from './proposal'

export class NerelReviewPolicyPage extends ProposalReview {
  readonly definition: ReviewDefinition = {
    product: zadidoProposal,
    quoted: zadido,
    /** Everybody's gender was asked: it need not follow from the proposer's. */
    describe(member) {
      member.genderText = genderText(member.Gender ?? '', zadidoProposal)
    },
    next: 'BuyNerelDeclarationPage',
  }
}
