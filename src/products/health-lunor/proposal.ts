import { inserted } from '../../core/records'
import { withNationality } from '../../kits/proposal/client'
import type { ProposalProduct } from '../../kits/proposal/definition'
import { healthBlock } from '../../kits/proposal/health-block'
import { withOwnDeductible } from '../../kits/proposal/rows'
import { lunor } from './product'

export const lunorProposal: ProposalProduct = {
  title: lunor.title,
  savePath: () => 'HUQuoteEnquiry.svc/Proceed_Policy',
  thirdGender: 'Third Gender',
  salutation: { MX: ['proposer', 'review', 'confirmation'], MS: ['Single'] },
  notNominated: ['Live-In Partner'],
  thirdGenderPartner: true,

  client: withNationality,

  row(usual, proposal, sources) {
    const { CoverType } = usual
    const own = {
      ...withOwnDeductible(usual, proposal, sources),
      CoverType: proposal.kind === 'quote' ? String(CoverType).toLowerCase() : CoverType,
    }
    return inserted(own, { ...healthBlock(proposal, sources.card), BaseSubLimit: { AbhaNo: usual.AbhaNo } })
  },
}
