import { slashed } from '../../core/dates'
import { inserted } from '../../core/records'
import { withNationality } from '../../kits/proposal/client'
import type { ProposalProduct } from '../../kits/proposal/definition'
import { healthBlock } from '../../kits/proposal/health-block'
import { withVersion } from '../../kits/proposal/request'
import { standardSubLimit } from '../../kits/proposal/rows'
import { zadido } from './product'
import { ZadidoDazarServiceProvider } from './ZadidoDazarServiceProvider'

export const zadidoProposal: ProposalProduct = {
  title: zadido.title,
  notResumed: true,
  statuses: zadido.statuses,
  savePath: () => 'HNRQuoteEnquiry.svc/Proceed_Policy',
  answerIsCipher: true,
  stages: { declaration: '5' },
  thirdGender: 'Third Gender',
  salutation: { MX: ['proposer', 'confirmation'], MS: ['Single'] },
  client: withNationality,

  request(usual, proposal) {
    const { coPay: CoPay } = proposal.app.ofSale(ZadidoDazarServiceProvider)
    return withVersion({ ...usual, Risk: inserted(usual.Risk, { IsPos: { CoPay } }) }, proposal)
  },

  row(usual, proposal, sources) {
    const { kind } = proposal
    const { card, priced, inList } = sources
    const { CriticalCare, AccidentCare, nomineeAge = '' } = card
    const isConfirmed = kind === 'confirmation'
    const isDeclared = isConfirmed || kind === 'declaration'
    const own = {
      ...usual,
      MemberId: priced.MemberId,
      InsuredGender: card.Gender,
      // Nobody can choose a deductible. From the review on, rows in a list have it empty.
      DeductibleDiscount: inList && (isDeclared || kind === 'review') ? '' : usual.DeductibleDiscount,
      BaseSubLimit: standardSubLimit(proposal, sources),
    }
    const covers = { CriticalCare, AccidentCare }
    const AptRelWithNominee = usual.AptRelWithominee
    const { Weight, MedicalLoading } = healthBlock(proposal, card)
    if (kind === 'quote') {
      const { Smoking, Tobacco, IsGoodHealth } = Weight as typeof usual
      return inserted(
        { ...own, DeductibleDiscount: undefined, DiseaseMedicalHistoryList: undefined as never },
        {
          Relation: covers,
          Weight: { Smoking, Tobacco, IsGoodHealth },
          AppointeeName: { AptRelWithNominee },
          AbhaNo: { AppointeeDOB: '', AptRelWithominee: '' },
        },
      )
    }
    const abha = { AbhaNo: usual.AbhaNo }
    return inserted(
      { ...own, AptRelWithominee: undefined },
      {
        [isConfirmed ? (inList ? 'DeductibleDiscount' : 'SumInsured') : 'Relation']: covers,
        Weight,
        ...(isConfirmed && { NomineeAge: { NomineeDOB: slashed(nomineeAge) } }),
        AppointeeName: { AptRelWithNominee, ...(kind === 'proposer' && abha) },
        MedicalLoading: { ...MedicalLoading, ...(isDeclared && abha) },
      },
    )
  },
}
