import { type MemberCard, membersArrayFunction } from '../../core/members'
import { type BeneficiaryRow, beneficiaryRow } from '../../core/records'
import { capital } from '../../core/words'
import type { Chosen } from './sums'

/** What the enquiry says of somebody. Nothing but the sum changes the price. */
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

function emptyCard(code: string): MemberCard {
  const [card] = membersArrayFunction([{ code: 'SELF', title: capital(code) }])
  return {
    ...card,
    code,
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
  }
}

export const isProposer = (member?: MemberCard) => member?.title === 'Proposer'

/** The insured persons with the proposer in front, who has a card of his own where only others are insured. */
export function proposerFirst(members: MemberCard[]): MemberCard[] {
  const proposer = members.find(({ code }) => code === 'SELF') ?? emptyCard('SELF')
  return [{ ...proposer, title: 'Proposer' }, ...members.filter(member => member !== proposer)]
}

/** The card of a priced person. */
export const memberCard = (row: BeneficiaryRow) => ({ ...emptyCard(row.Relation), ...row }) as MemberCard
