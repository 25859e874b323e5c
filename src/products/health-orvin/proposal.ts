import { statusesOf } from '../../core/people'
import type { ProposalProduct } from '../../kits/proposal/definition'
import { withVersion } from '../../kits/proposal/request'
import { withoutDeductible } from '../../kits/proposal/rows'
import { orvin } from './product'

/** One service saves it while its price can still change, another one when it is e-mailed or the price is settled. */
export const orvinProposal: ProposalProduct = {
  title: orvin.title,
  statuses: statusesOf(undefined, 'MDW'),
  emails: kind => kind !== 'confirmation',
  savePath: (kind, emailed) =>
    kind === 'proposer' || (kind === 'quote' && !emailed)
      ? 'QuoteEnquiry.svc/Proceed_Policy'
      : 'QuotePurchase.svc/Proceed_Policy',
  thirdGender: 'Others',
  salutation: { MX: ['proposer'], MS: ['Single'] },
  thirdGenderPartner: true,
  request: withVersion,

  /** The first save names the plan that was chosen, the others the one that was priced. */
  row(usual, proposal, sources) {
    const row = withoutDeductible(usual, proposal, sources)
    return proposal.kind === 'quote' ? { ...row, CoverType: sources.card.insuredPlanTypeText } : row
  },
}
