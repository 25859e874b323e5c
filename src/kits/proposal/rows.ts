import { ageYears } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import { type BeneficiaryRow, noMedicalHistory } from '../../core/records'
import type { PageKind, Proposal, ProposalProduct } from './definition'
import { insuredGender, pairCards } from './pairing'

const usualOrder: (keyof BeneficiaryRow)[] = [
  'MemberId',
  'InsuredName',
  'InsuredDob',
  'InsuredGender',
  'InsuredOccpn',
  'CoverType',
  'SumInsured',
  'DeductibleDiscount',
  'Relation',
  'NomineeName',
  'RelationName',
  'NomineeRelation',
  'AnualIncome',
  'Height',
  'Weight',
  'NomineeAge',
  'AppointeeName',
  'AptRelWithominee',
  'MedicalLoading',
  'BaseSubLimit',
  'PreExstDisease',
  'AbhaNo',
  'DiseaseMedicalHistoryList',
]

/** The rows of the insured persons; undefined where a priced person has no card. */
export function getBeneficiaryDetails(
  product: ProposalProduct,
  proposal: Proposal,
): Partial<BeneficiaryRow>[] | undefined {
  const { Member } = proposal.card.Request.BeneficiaryDetails
  const row = (priced: BeneficiaryRow, card: MemberCard, inList: boolean) => {
    const values = {
      ...insuredRow(proposal, priced, card),
      InsuredGender: insuredGender(proposal.members[0].Gender, card, product.thirdGenderPartner),
      ...(inList && inLists[proposal.kind](priced, card)),
      ...product.row?.(proposal, priced, card, inList),
    }
    return inOrder(values, product.rowOrder ?? usualOrder)
  }
  if (!Array.isArray(Member)) return [row(Member, proposal.members[0], false)]
  const cards = pairCards(Member, proposal.members)
  return cards && Member.map((priced, i) => row(priced, cards[i], true))
}

/** The members that a list names, in its order. */
const inOrder = <T extends object>(values: T, order: readonly (keyof T)[]): Partial<T> =>
  Object.fromEntries(order.map(name => [name, values[name]])) as Partial<T>

const insuredRow = (proposal: Proposal, priced: BeneficiaryRow, card: MemberCard): BeneficiaryRow => ({
  ...priced,
  InsuredName: card.proposerName,
  InsuredDob: born(priced).replaceAll('/', '-'),
  InsuredOccpn: card.occupationCode,
  ...nomineeOf(proposal, card),
  RelationName: undefined,
  AnualIncome: '',
  BaseSubLimit: undefined,
  PreExstDisease: 'N',
  AbhaNo: abhaNumber(proposal.kind, card),
  DiseaseMedicalHistoryList: noMedicalHistory,
})

const born = ({ InsuredDob }: BeneficiaryRow) => InsuredDob.split(' ')[0]

function abhaNumber(kind: PageKind, { AbhaNo }: MemberCard) {
  if (kind === 'quote') return ''
  return kind === 'confirmation' ? (AbhaNo ?? '').replaceAll('-', '') : AbhaNo
}

/** The nominee page has written everybody's nominee into the cards. */
function nomineeOf({ kind, now }: Proposal, card: MemberCard): Partial<BeneficiaryRow> {
  if (kind === 'quote' || kind === 'proposer') {
    return { NomineeName: '', NomineeRelation: '', NomineeAge: '', AppointeeName: '', AptRelWithominee: '' }
  }
  return {
    NomineeName: card.nominee,
    NomineeRelation: (kind === 'nominee' ? card.NomineeRelation.trim() : card.NomineeRelation) || undefined,
    NomineeAge: `${ageYears(card.nomineeAge, now) ?? ''}`,
    AppointeeName: card.appointeeName,
    AptRelWithominee: card.appointeeRelation,
  }
}

type RowRule = (priced: BeneficiaryRow, card: MemberCard) => Partial<BeneficiaryRow>

const slashedDate: RowRule = priced => ({ InsuredDob: born(priced) })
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
