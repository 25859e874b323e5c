import { ageYears, dashed } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import { type BeneficiaryRow, beneficiaryRow } from '../../core/records'
import type { PageKind, Proposal, ProposalProduct } from './definition'
import { insuredGender } from './gender'
import { pairCards } from './pairing'
import { pricedDate } from './priced'

/** The rows of the insured persons; undefined where a priced person has no card. */
export function getBeneficiaryDetails(
  product: ProposalProduct,
  proposal: Proposal,
): BeneficiaryRow[] | undefined {
  const { Member } = proposal.card.Request.BeneficiaryDetails
  const row = (priced: BeneficiaryRow, card: MemberCard, inList: boolean) => {
    const usual = beneficiaryRow({
      ...asPriced(priced),
      ...asInsured(proposal, card),
      InsuredGender: insuredGender(proposal.members[0].Gender, card, product.thirdGenderPartner),
      ...(inList && inLists[proposal.kind](priced, card)),
    })
    return product.row?.(usual, proposal, card, inList) ?? usual
  }
  if (!Array.isArray(Member)) return [row(Member, proposal.members[0], false)]
  const cards = pairCards(Member, proposal.members)
  return cards && Member.map((priced, i) => row(priced, cards[i], true))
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

function abhaNumber(kind: PageKind, { AbhaNo }: MemberCard) {
  if (kind === 'quote') return ''
  return kind === 'confirmation' ? (AbhaNo ?? '').replaceAll('-', '') : AbhaNo
}

/** The nominee page has written everybody's nominee into the cards. */
function nomineeOf({ kind, now }: Proposal, card: MemberCard): Partial<BeneficiaryRow> {
  if (kind === 'quote' || kind === 'proposer') return {}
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

/** What a page sends otherwise where the price came as a list of persons. */
const inLists: Record<PageKind, RowRule> = {
  quote: slashedDate,
  proposer: () => ({ BaseSubLimit: 'Standard' }),
  nominee: ({ MemberId }, { code, title }) => ({
    MemberId: code === 'SELF' ? MemberId : Number(MemberId),
    RelationName: title,
  }),
  review: correctedRow,
  declaration: correctedRow,
  confirmation: slashedDate,
}
