import { inserted } from '../../core/records'
import { capital } from '../../core/words'
import { withNationality } from '../../kits/proposal/client'
import type { ProposalProduct } from '../../kits/proposal/definition'
import { healthBlock } from '../../kits/proposal/health-block'
import { withVersion } from '../../kits/proposal/request'
import { withOwnDeductible } from '../../kits/proposal/rows'
import { HealthYRVService } from './HealthYRVService'
import { zudav } from './product'

export const zudavProposal: ProposalProduct = {
  title: zudav.title,
  statuses: zudav.statuses,
  savePath: () => 'YRVQuoteEnquiry.svc/Proceed_Policy',
  stages: { declaration: '5' },
  thirdGender: 'Third Gender',
  salutation: { MX: ['proposer', 'review', 'confirmation'], MS: ['Single'] },
  notNominated: ['Live-in Partner', 'Live-In Partner'],
  thirdGenderPartner: true,
  deductibleIsCover: true,
  client: withNationality,

  request(usual, proposal) {
    const { covers } = proposal.app.ofSale(HealthYRVService)
    return withVersion({ ...usual, Risk: inserted(usual.Risk, { IsPos: covers }) }, proposal)
  },

  row(usual, proposal, sources) {
    const { kind } = proposal
    const { card, priced, inList } = sources
    const isQuoted = kind === 'quote'
    const row = withOwnDeductible(usual, proposal, sources)
    const own = {
      ...row,
      MemberId: priced.MemberId,
      CoverType: isQuoted ? capital(String(usual.CoverType)) : usual.CoverType,
      DeductibleDiscount: isQuoted ? undefined : row.DeductibleDiscount,
      // The review leaves the health-account number out for somebody who is insured alone.
      AbhaNo: kind === 'review' && !inList ? undefined : usual.AbhaNo,
    }
    const { Weight, MedicalLoading } = healthBlock(proposal, card)
    const { AbhaNo } = usual
    const { AccidentalDeath } = card
    if (kind === 'proposer') return inserted(own, { Weight, MedicalLoading, AbhaNo: { AccidentalDeath } })
    return inserted(own, {
      Weight,
      MedicalLoading: { ...MedicalLoading, AccidentalDeath },
      ...((isQuoted || kind === 'nominee') && { AppointeeName: { AbhaNo } }),
    })
  },
}
