import type { MemberCard } from '../../src/core/members'
import type { MemberEntryPage } from '../../src/kits/member-entry/MemberEntryPage'
import type { AccidentMembers } from '../../src/products/accident-orvin/AccidentMembers'
import type { Agent } from './agent'
import type { Question } from './answers'
import { isChild, type Person } from './family'
import { Form } from './form'

/** The pages that ask who is insured. */
export type MembersPage = MemberEntryPage | AccidentMembers

/** How people are entered there. */
export interface Sheet<P extends MembersPage> {
  form: Form
  asked(page: P, person: Person): Question[]
  open(page: P, card: MemberCard): void
  /** Enters what is not among these questions, such as the sum insured. */
  complete?(page: P, agent: Agent, person: Person): void
  proceed(page: P): unknown
  /** Whether the proposer can be insured alone. */
  canBeAlone(page: P): boolean
  /** Whether the page takes the partner out when the proposer is no longer married. */
  partnerLeaves(page: P): boolean
}

const ofSelf = ({ relation }: Person, ...questions: Question[]) => (relation === 'Self' ? questions : [])
const ofAdult = (person: Person, ...questions: Question[]) => (isChild(person) ? [] : questions)

export const health: Sheet<MemberEntryPage> = {
  form: new Form(
    {
      born: 'memberAge',
      status: 'marriedStatus',
      smokes: 'memberSmokes',
      tobacco: 'memberTobbacco',
      limited: 'optSubLimitToggle',
      nationality: 'proposerNationality',
      height: 'enteredHeight',
      weight: 'personWt',
      gender: 'gender',
      occupation: 'occupationCode',
      income: 'annualIncome',
    },
    {
      gender: { M: 'male', F: 'female' },
      smokes: { Y: true, N: false },
      tobacco: { Y: true, N: false },
      limited: { Y: true, N: false },
    },
  ),
  asked: ({ definition: { asks = [], bmi }, individual }, person) => [
    'born',
    ...(bmi ? (['height', 'weight'] as const) : []),
    ...ofSelf(person, 'status'),
    ...ofAdult(person, 'smokes'),
    ...(asks.includes('tobacco') ? ofAdult(person, 'tobacco') : []),
    ...(asks.includes('nationality') ? ofSelf(person, 'nationality') : []),
    ...(asks.includes('subLimits') && individual ? (['limited'] as const) : []),
    ...(asks.includes('gender') ? (['gender'] as const) : []),
    ...(asks.includes('occupation') ? ofAdult(person, 'occupation', 'income') : []),
  ],
  open: (page, card) => (card.detailsSaved ? page.editMemberDetails(card) : page.fillData(card)),
  complete(page, { family }, person) {
    if (page.sums !== 'own') return
    page.selectedAmount(codeOf(page, person.sum ?? family.sum))
    // High sums are not sold with a sub-limit.
    if (!page.canHaveSubLimit) person.says.limited = 'N'
  },
  proceed: page => page.getBuyResultClicked(),
  canBeAlone: ({ definition, individual }) => individual || !!definition.typeOf || !!definition.selfOptional,
  partnerLeaves: ({ definition }) => !!definition.partnerLeaves,
}

export const accident: Sheet<AccidentMembers> = {
  form: new Form({
    born: 'age',
    status: 'maritalStatus',
    gender: 'gender',
    occupation: 'occupationCode',
    income: 'annualIncome',
  }),
  asked: (_, person) => [
    ...(['born', 'gender'] as const),
    ...ofAdult(person, 'occupation'),
    ...ofSelf(person, 'status', 'income'),
  ],
  open: (page, card) => page.fillData(card),
  complete({ member, form }, { family }) {
    // After another marital status, the nominee is asked for again.
    if (member?.maritalStatus !== form.maritalStatus) family.buyer.nominee = undefined
  },
  proceed: page => page.proceed(),
  canBeAlone: () => true,
  partnerLeaves: () => true,
}

/** A family's sum insured, by its code. */
export const codeOf = (page: MemberEntryPage, sum: number) =>
  page.sumInsuredOptions.find(({ suminsured }) => suminsured === sum)?.sicode ?? ''
