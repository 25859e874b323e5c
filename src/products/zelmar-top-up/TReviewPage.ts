import { figure, rupees } from '../../core/amounts'
import { inserted, pricedRows } from '../../core/records'
import { genderText } from '../../kits/proposal/gender'
import type { Facts } from '../../kits/review/facts'
import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { topUp } from './product'
import { topUpProposal } from './proposal'

export class TReviewPage extends ProposalReview {
  readonly definition: ReviewDefinition = {
    product: topUpProposal,
    pan: 'optional',
    /** A gender reads as it is sent. */
    describe: member => {
      member.genderText = genderText(member.Gender ?? '', topUpProposal)
    },
    next: 'TMedicaldeclarationPage',
  }

  override get policyFacts(): Facts {
    const { Request } = this.selectedCardArray
    const rows = pricedRows(Request)
    const own = Request.PolicyType === topUp.policyTypes.individual && {
      'Policy type': 'Individual',
      'Sum insured': rupees(rows.reduce((total, { SumInsured }) => total + figure(SumInsured), 0)),
    }
    return inserted<Facts>(
      { ...super.policyFacts, ...own },
      {
        'Policy type': { Plan: rows[0].Plantype },
        'Sum insured': { Deductible: rupees(this.app.session.get('selectDeduction')) },
      },
    )
  }
}
