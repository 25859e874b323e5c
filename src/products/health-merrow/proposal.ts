import type { MemberCard } from '../../core/members'
import { type BeneficiaryRow, inserted } from '../../core/records'
import { withNationality } from '../../kits/proposal/client'
import type { ProposalProduct } from '../../kits/proposal/definition'
import { healthBlock, healthOf } from '../../kits/proposal/health-block'
import { personNamed } from '../../kits/proposal/nominee'
import { withVersion } from '../../kits/proposal/request'
import { standardSubLimit } from '../../kits/proposal/rows'
import { merrow } from './product'

export const merrowHealth = (card: MemberCard) =>
  healthOf({ ...card, tobbacco: card.Tobacco }, 'Merrow', { Alcohol: card.Alcohol })

/** The card of an insured nominee names the appointee's date of birth too. */
function withAppointee(members: MemberCard[]): MemberCard[] {
  const [proposer] = members
  const nominee = personNamed(merrowProposal, members, proposer)
  return members.map(card => (card === nominee ? { ...card, AppointeeDOB: proposer.appointeeAge } : card))
}

/** Leaves out the fields that have other names in this product's records. */
export const withoutUsualNames = (usual: BeneficiaryRow): BeneficiaryRow => ({
  ...usual,
  DeductibleDiscount: undefined,
  Relation: undefined as never,
  NomineeAge: undefined,
  AptRelWithominee: undefined,
})

export const merrowProposal: ProposalProduct = {
  title: merrow.title,
  notResumed: true,
  savePath: kind =>
    `${['quote', 'proposer', 'nominee'].includes(kind) ? 'MRW' : 'HU'}QuoteEnquiry.svc/Proceed_Policy`,
  thirdGender: 'Third Gender',
  salutation: { MX: ['proposer', 'review', 'confirmation'], MS: ['Single'] },
  notNominated: ['Live-In Partner'],
  asksAppointeeBirth: true,
  thirdGenderPartner: true,

  request(usual, proposal) {
    const { Consumable } = proposal.card.Request
    const place = proposal.kind === 'declaration' ? 'IsPos' : 'IsCmEmployee'
    const Risk = { ...usual.Risk, MemberDetails: withAppointee(usual.Risk.MemberDetails ?? []) }
    return withVersion({ ...usual, Risk: inserted(Risk, { [place]: { Consumable } }) }, proposal)
  },

  /** Adds what the KYC registry knows, and from the proposer page on the second contact. */
  client(usual, proposal) {
    const { kind, members } = proposal
    const [{ ckycEmail, ckycMobile, c_address, p_address, api_result, ...proposer }] = members
    const CKYC = { ckycEmail, CKYCMobile: ckycMobile, c_address, p_address, api_result }
    const own = inserted(withNationality(usual, proposal), { EIANo: { CKYC } })
    if (kind === 'quote') return own
    const { alternativeEmail, alternativeMobile } = proposer
    const Address1 = { ...usual.Address1, alternativeEmail, alternativeMobile }
    const contact = kind !== 'review' && { MobileNo: alternativeMobile, EmailAddr: alternativeEmail }
    return { ...own, Address1, Address2: { ...Address1, AddressType: 'P', ...contact } }
  },

  row(usual, proposal, sources) {
    const { kind } = proposal
    const { card, priced, inList } = sources
    const isQuoted = kind === 'quote'
    const isNominated = !isQuoted && kind !== 'proposer'
    const { Weight, MedicalLoading } = healthBlock(proposal, card, merrowHealth(card), true)
    const { InsuredSalutation, appointeeAge } = card
    const own = {
      ...withoutUsualNames(usual),
      MemberId: priced.MemberId,
      CoverType: isQuoted ? String(usual.CoverType).toLowerCase() : usual.CoverType,
      RelationName: kind === 'nominee' ? undefined : usual.RelationName,
      NomineeRelation:
        kind === 'confirmation' ? usual.NomineeRelation?.replace(/\d/g, '') : usual.NomineeRelation,
      BaseSubLimit: standardSubLimit(proposal, sources),
    }
    return inserted(own, {
      [kind === 'proposer' ? 'MemberId' : 'InsuredName']: { InsuredSalutation },
      SumInsured: { InsuredRelation: priced.InsuredRelation },
      Weight,
      NomineeAge: { NomineeDOB: usual.NomineeAge },
      AppointeeName: {
        AptRelWithNominee: usual.AptRelWithominee,
        AppointeeDOB: isNominated ? appointeeAge : '',
      },
      [isQuoted && inList ? 'PreExstDisease' : 'MedicalLoading']: MedicalLoading,
      ...(isNominated && { BaseSubLimit: { AbhaNo: usual.AbhaNo } }),
    })
  },
}
