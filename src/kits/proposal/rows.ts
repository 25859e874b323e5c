import { listOf } from '../../core/answer'
import { ageYears, dashed, getCorrectAge } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import { type BeneficiaryRow, beneficiaryRow } from '../../core/records'
import type { PageKind, Proposal, ProposalProduct, RowSources } from './definition'
import { insuredGender } from './gender'
import { pairCards } from './pairing'
import { pricedDate } from './priced'

/** The rows of the insured persons; undefined where a priced person has no card. */
export function getBeneficiaryDetails(
  product: ProposalProduct,
  proposal: Proposal,
): BeneficiaryRow[] | undefined {
  const { Member } = proposal.card.Request.BeneficiaryDetails
  const inList = Array.isArray(Member)
  const row = (priced: BeneficiaryRow, card: MemberCard) => {
    const usual = beneficiaryRow({
      ...asPriced(priced),
      ...asInsured(proposal, card),
      InsuredGender: genderOf(product, proposal, card),
      ...(inList && inLists[proposal.kind](priced, card)),
    })
    return product.row?.(usual, proposal, { card, priced, inList }) ?? usual
  }
  const cards = pairCards(Member, proposal.members)
  return cards && listOf(Member).map((priced, i) => row(priced, cards[i]))
}

/** Plans with sub-limits sell the standard ones; the proposer page says so of each person in a list. */
export const standardSubLimit = ({ kind }: Proposal, { inList }: RowSources) =>
  kind === 'proposer' && inList ? 'Standard' : undefined

/** The first and the last save need a gender, where neither the relation nor the card tells one. */
function genderOf({ thirdGenderPartner }: ProposalProduct, { kind, members }: Proposal, card: MemberCard) {
  const gender = insuredGender(members[0].Gender, card, thirdGenderPartner)
  return kind === 'quote' || kind === 'confirmation' ? gender || 'M' : gender
}

/** For products without deductibles, each person in a list says so. The proposer page repeats what was priced. */
export const withoutDeductible: NonNullable<ProposalProduct['row']> = (usual, { kind }, { inList }) =>
  inList && kind !== 'proposer' ? { ...usual, DeductibleDiscount: kind === 'quote' ? 0 : '0' } : usual

/** For products with a deductible for each person: lists have everybody's own, and nominees' ages read "34 years". */
export const withOwnDeductible: NonNullable<ProposalProduct['row']> = (usual, proposal, sources) => {
  const { kind, now } = proposal
  const { card, inList } = sources
  return {
    ...usual,
    DeductibleDiscount: inList && kind !== 'proposer' ? card.DeductibleDiscount : usual.DeductibleDiscount,
    NomineeAge: usual.NomineeAge && getCorrectAge(card.nomineeAge ?? '', now),
    BaseSubLimit: standardSubLimit(proposal, sources),
  }
}

function asPriced(priced: BeneficiaryRow): Partial<BeneficiaryRow> {
  const { MemberId, CoverType, SumInsured, DeductibleDiscount, Relation, Height, Weight } = priced
  return {
    MemberId,
    InsuredDob: dashed(pricedDate(priced)),
    CoverType,
    SumInsured,
    DeductibleDiscount,
    Relation,
    Height,
    Weight,
    MedicalLoading: priced.MedicalLoading,
  }
}

const asInsured = (proposal: Proposal, card: MemberCard): Partial<BeneficiaryRow> => ({
  InsuredName: card.proposerName,
  InsuredOccpn: card.occupationCode,
  ...nomineeOf(proposal, card),
  PreExstDisease: 'N',
  AbhaNo: abhaNumber(proposal.kind, card),
})

function abhaNumber(kind: PageKind, { AbhaNo = '' }: MemberCard) {
  if (kind === 'quote') return ''
  return kind === 'confirmation' ? AbhaNo.replaceAll('-', '') : AbhaNo
}

/** Rows name nominees from the nominee page on, and on the proposer page those of a continued proposal. */
function nomineeOf({ kind, now, resumed }: Proposal, card: MemberCard): Partial<BeneficiaryRow> {
  if (kind === 'quote' || (kind === 'proposer' && !(resumed && card.NomineeRelation))) return {}
  return {
    NomineeName: card.nominee,
    NomineeRelation: (kind === 'nominee' ? card.NomineeRelation.trim() : card.NomineeRelation) || undefined,
    NomineeAge: `${ageYears(card.nomineeAge, now) ?? ''}`,
    AppointeeName: card.appointeeName,
    AptRelWithominee: card.appointeeRelation,
  }
}

type RowRule = (priced: BeneficiaryRow, card: MemberCard) => Partial<BeneficiaryRow>

const slashedDate: RowRule = priced => ({ InsuredDob: pricedDate(priced) })
const correctedRow: RowRule = (_, { title, AptRelWithominee }) => ({ RelationName: title, AptRelWithominee })

/** What each page sends differently where the price came as a list of persons. */
const inLists: Record<PageKind, RowRule> = {
  quote: slashedDate,
  proposer: () => ({}),
  nominee: ({ MemberId }, { code, title }) => ({
    MemberId: code === 'SELF' ? MemberId : Number(MemberId),
    RelationName: title,
  }),
  review: correctedRow,
  declaration: correctedRow,
  confirmation: slashedDate,
}
