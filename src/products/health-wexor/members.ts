import { type MemberCard, membersArrayFunction } from '../../core/members'
import { type BeneficiaryRow, beneficiaryRow } from '../../core/records'
import type { Sale } from '../../core/sale'
import { capital } from '../../core/words'
import type { EarlyAnswers } from '../../kits/quoting/buyer'
import type { Chosen } from './sums'

/** A person in an enquiry. Only the sum insured changes the price: the other details are invented. */
export const enquiryRow = ({ relation, suminsured }: Chosen, place: number): BeneficiaryRow =>
  beneficiaryRow({
    MemberId: place + 1,
    InsuredDob: '2015-03-12',
    InsuredGender: 'F',
    CoverType: 'MERROW',
    SumInsured: String(suminsured),
    DeductibleDiscount: '0',
    Relation: relation,
    AnualIncome: '10000',
    Height: '160',
    Weight: '60',
    MedicalLoading: '0',
    PreExstDisease: 'N',
    AbhaNo: undefined,
  })

/** What a card takes over from a person's row in the enquiry: all but what the proposal asks for. */
const cardOf = ({ NomineeRelation, NomineeAge, AptRelWithominee, AbhaNo, ...priced }: BeneficiaryRow) =>
  priced

/** How cards begin: with nothing but a sum insured. */
export const earlyAnswers = {
  asksDetailsLate: true,
  asksEarly: () => Object.keys(cardOf(beneficiaryRow({}))) as (keyof MemberCard)[],
  card: {
    SumInsured: '',
    maritalCode: '',
    ProposerDetailsDivShow: true,
    detailsSaved: true,
    bmiLoading: 'No',
    loadingPerc: 0,
    imgUrl: '',
    // The first save sends these as they are.
    proposerName: '',
    mobile: '',
    email: '',
    occupationCode: '',
    address: '',
    pincode: '',
    city: '',
    state: '',
  },
} satisfies EarlyAnswers

const emptyCard = (code: string): MemberCard => ({
  ...membersArrayFunction([{ code: 'SELF', title: capital(code) }])[0],
  ...earlyAnswers.card,
  code,
})

export const isProposer = (member?: MemberCard) => member?.title === 'Proposer'

/** The insured persons with the proposer in front, who gets a new card if only others are insured. */
export function proposerFirst(members: MemberCard[]): MemberCard[] {
  const proposer = members.find(({ code }) => code === 'SELF') ?? emptyCard('SELF')
  return [{ ...proposer, title: 'Proposer' }, ...members.filter(member => member !== proposer)]
}

/** Insures everybody who has a sum. The proposer stays in front even without one. */
export function insure(sale: Sale, rows: BeneficiaryRow[]) {
  const rowOf = ({ code }: MemberCard) => rows.find(({ Relation }) => Relation === code)
  const others = sale.members.slice(1).filter(rowOf)
  const joining = rows.filter(
    ({ Relation }) => Relation !== 'SELF' && !others.some(({ code }) => code === Relation),
  )
  sale.insure([...others, ...joining.map(({ Relation }) => emptyCard(Relation))])
  for (const card of sale.members) Object.assign(card, cardOf(rowOf(card) ?? beneficiaryRow({})))
}
