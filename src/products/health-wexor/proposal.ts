import { isInsured } from '../../core/members'
import { statusesOf } from '../../core/people'
import type { ProposalProduct } from '../../kits/proposal/definition'
import { withoutDeductible } from '../../kits/proposal/rows'
import type { WexorCard } from './card'

export const wexorProposal: ProposalProduct = {
  title: 'Health Wexor',
  kyc: 'none',
  statuses: statusesOf(undefined, 'M'),
  savePath: () => 'QuotePurchase.svc/Proceed_Policy',
  eProposalPath: kind => (kind === 'nominee' ? undefined : 'RODazave.svc/Wexor_Eproposal'),
  stages: { declaration: '5' },
  signsInFrom: 'proposer',
  thirdGender: 'Others',
  salutation: { MX: [], MS: ['Single'] },
  notNominated: ['SIST', 'BROTH'],

  request({ Risk, ...usual }, { card }) {
    const { PolicyType, Duration, Installments, IsCmEmployee, IsPos, BeneficiaryDetails, MemberDetails } =
      Risk
    return {
      ...usual,
      Risk: {
        PolicyType,
        Duration,
        Installments,
        IsCmEmployee,
        IsPos,
        BeneficiaryDetails,
        MemberDetails,
        CardDetails: (card as WexorCard).entry,
      },
    }
  },

  /** There is no KYC check. At the first save the customer has no card yet. */
  client({ CKYCRefNo: _, ...usual }, { kind }) {
    return { ...usual, CKYCNo: '', ...(kind === 'quote' && { DOB: '', Gender: 'M' }) }
  },

  row(usual, proposal, sources) {
    const [proposer] = proposal.members
    const { kind } = proposal
    const { card, inList } = sources
    const row = {
      ...withoutDeductible(usual, proposal, sources),
      InsuredDob: kind === 'quote' ? '' : card.age,
      AbhaNo: undefined,
    }
    if (kind === 'quote' || kind === 'declaration') row.CoverType = 'MERROW'
    if (kind === 'quote') {
      const unknown = { Height: '', Weight: '', MedicalLoading: '' }
      return { ...row, ...unknown, ...(inList && { DeductibleDiscount: '' }) }
    }
    // Rows have a nominee's date of birth. Only the nominee page sends an age, where the proposer is the nominee.
    const hasAge = kind === 'nominee' && card !== proposer
    if (kind !== 'proposer' && !hasAge) row.NomineeAge = card.nomineeAge
    if (kind === 'confirmation' && inList) row.Relation = row.Relation.replace(/\d$/, '')
    if (kind !== 'nominee' || isInsured(proposer)) return row
    return {
      ...row,
      MemberId: Number(row.MemberId),
      DeductibleDiscount: '0',
      RelationName: card.title,
      NomineeAge: `${row.NomineeAge} years`,
    }
  },
}
