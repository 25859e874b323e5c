import { getCorrectAge } from '../../core/dates'
import { inserted } from '../../core/records'
import { withNationality } from '../../kits/proposal/client'
import type { ProposalProduct } from '../../kits/proposal/definition'
import { healthBlock } from '../../kits/proposal/health-block'
import { standardSubLimit } from '../../kits/proposal/rows'
import { lunor } from './product'

export const lunorProposal: ProposalProduct = {
  title: lunor.title,
  savePath: () => 'HUQuoteEnquiry.svc/Proceed_Policy',
  thirdGender: 'Third Gender',
  salutation: { MX: ['proposer', 'review', 'confirmation'], MS: ['Single'] },
  thirdGenderPartner: true,

  client: withNationality,

  row(usual, proposal, sources) {
    const { kind, now } = proposal
    const { card, inList } = sources
    const own = {
      ...usual,
      CoverType: kind === 'quote' ? String(usual.CoverType).toLowerCase() : usual.CoverType,
      DeductibleDiscount: inList && kind !== 'proposer' ? card.DeductibleDiscount : usual.DeductibleDiscount,
      NomineeAge: usual.NomineeAge && getCorrectAge(card.nomineeAge ?? '', now),
      BaseSubLimit: standardSubLimit(proposal, sources),
    }
    return inserted(own, { ...healthBlock(proposal, card), BaseSubLimit: { AbhaNo: usual.AbhaNo } })
  },
}
