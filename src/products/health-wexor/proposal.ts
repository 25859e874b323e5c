import { isInsured } from '../../core/members'
import { statusesOf } from '../../core/people'
import type { ProposalProduct } from '../../kits/proposal/definition'
import type { WexorCard } from './card'

export const wexorProposal: ProposalProduct = {
  title: 'Health Wexor',
  statuses: statusesOf(undefined, 'M'),
  savePath: () => 'QuotePurchase.svc/Proceed_Policy',
  eProposalPath: kind => (kind === 'nominee' ? undefined : 'RODazave.svc/Wexor_Eproposal'),
  stages: { declaration: '5' },
  thirdGender: 'Others',
  salutation: { MX: [], MS: ['Single'] },
  notNominated: ['Sister', 'Brother'],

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

  /** There is no KYC check. The first save names the customer of the buy popup, who has no card yet. */
  client({ CKYCRefNo: _, ...usual }, { kind, app: { session } }) {
    const client = { ...usual, CKYCNo: '' }
    if (kind !== 'quote') return client
    const contact = { MobileNo: session.get('mobile'), EmailAddr: session.get('email') }
    return {
      ...client,
      FirstName: session.get('propName'),
      DOB: '',
      Gender: 'M',
      Address1: { ...client.Address1, ...contact },
      Address2: client.Address2 && { ...client.Address2, ...contact },
    }
  },

  row(usual, { kind, members: [proposer] }, { card, inList }) {
    const row = { ...usual, InsuredDob: kind === 'quote' ? '' : card.age, AbhaNo: undefined }
    if (kind === 'quote') {
      const unknown = { Height: '', Weight: '', MedicalLoading: '' }
      return { ...row, ...unknown, ...(inList && { DeductibleDiscount: '' }) }
    }
    // Only the nominee page sends an age, and only of the proposer; all else are dates of birth.
    const hasAge = kind === 'nominee' && card !== proposer
    if (kind !== 'proposer' && !hasAge) row.NomineeAge = card.nomineeAge
    if (kind === 'confirmation' && inList) row.Relation = row.Relation.replace(/\d$/, '')
    if (kind !== 'nominee' || isInsured(proposer)) return row
    return {
      ...row,
      MemberId: Number(row.MemberId),
      RelationName: card.title,
      NomineeAge: `${row.NomineeAge} years`,
    }
  },
}
