import { figure, rupees } from '../../core/amounts'
import { pricedRows } from '../../core/records'
import { genderText } from '../../kits/proposal/gender'
import { type Facts, ownSums } from '../../kits/review/facts'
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

  override get policyFacts(): Facts {
    const { selectedCardArray: card, memberDetails } = this
    const facts = super.policyFacts
    if (card.Request.PolicyType !== topUp.policyTypes.individual) return facts
    const sum = pricedRows(card.Request).reduce((total, { SumInsured }) => total + figure(SumInsured), 0)
    return {
      ...facts,
      'Policy type': 'Individual',
      'Sum insured': rupees(sum),
      Insured: ownSums(card, memberDetails) || facts.Insured,
    }
  }
}
