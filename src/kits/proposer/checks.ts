import { matchEmail, matchPan } from '../../core/checks'
import { dateOf, invalidDob } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import { NOT_PRICED } from '../proposal/priced'

/** What decides which fields there are, and what may stand in them. */
export interface Surroundings {
  members: MemberCard[]
  showsPan: boolean
  showsNationality: boolean
  /** Children and parents are insured only while they depend on the proposer. */
  dependantsOnly: boolean
  /** Whether a person still has the date of birth that the premium was worked out for. */
  isAsPriced(card: MemberCard): boolean
  now: Date
}

type Check = [field: keyof MemberCard, fails: (member: MemberCard) => unknown, toast: string]

const ABHA_LENGTH = 17
const size = (text = '') => text.trim().length

export const isPartialAbha = ({ AbhaNo }: MemberCard) => !!size(AbhaNo) && size(AbhaNo) !== ABHA_LENGTH
export const isBirthDate = (date: string, now: Date) => !!dateOf(date) && !invalidDob(date, now)

const nationality: Check[] = [
  ['proposerNationality', card => !size(card.proposerNationality), 'Please select nationality to proceed'],
  [
    'othersNationality',
    card => card.proposerNationality === 'O' && !size(card.othersNationality),
    'Please select other nationality to proceed',
  ],
  [
    'othersNationality',
    card => card.proposerNationality === 'O' && size(card.othersNationality) < 2,
    'Please enter minimum 2 character for other nationality',
  ],
]

const pan: Check[] = [
  ['pan', card => !size(card.pan), 'Please enter your PAN to proceed'],
  ['pan', card => !matchPan(card.pan ?? ''), 'Please enter valid pan'],
]

const ofProposer = ({ showsNationality, showsPan }: Surroundings): Check[] => [
  ['proposerName', card => !size(card.proposerName), 'Please enter proposer name to proceed'],
  ...(showsNationality ? nationality : []),
  ['address', card => !size(card.address), 'Please enter your address to proceed'],
  ['pincode', card => !size(card.pincode), 'Please enter your pincode to proceed'],
  ['pincode', card => size(card.pincode) < 6, 'Please enter 6 digit pincode'],
  ['proposerEmail', card => !size(card.proposerEmail), 'Please enter your email Id to proceed'],
  ['proposerEmail', card => !matchEmail(card.proposerEmail ?? ''), 'Please enter valid email id'],
  ['mobile', card => !size(card.mobile), 'Please enter mobile number to proceed'],
  ['mobile', card => size(card.mobile) < 10, 'Please enter 10 digit mobile number'],
  ['occupationCode', card => !card.occupationCode, 'Please select occupation to proceed'],
  ...(showsPan ? pan : []),
]

const works = (card: MemberCard, occupations: string[]) => occupations.includes(card.occupationCode ?? '')

const dependants: Check[] = [
  [
    'occupationCode',
    card => /^(Son|Daughter)\d?$/.test(card.title) && works(card, ['BUSM', 'HSWF', 'RETR', 'SVCM', 'PRFS']),
    'Only dependent children are covered',
  ],
  [
    'occupationCode',
    card => /^(Father|Mother)$/.test(card.title) && works(card, ['BUSM', 'SVCM', 'PRFS', 'STDN', 'UNEM']),
    'Only dependent parents are covered',
  ],
]

const ofMember = (title: string, { dependantsOnly }: Surroundings): Check[] => [
  ['proposerName', card => !size(card.proposerName), `Enter ${title} Name`],
  ['occupationCode', card => !card.occupationCode, `Select ${title} occupation`],
  ...(dependantsOnly ? dependants : []),
]

const healthAccount = ({ members }: Surroundings): Check[] => [
  [
    'AbhaNo',
    card => card.abhaAgree === 'Y' && size(card.AbhaNo) !== ABHA_LENGTH,
    'Please enter valid Abha Number',
  ],
  [
    'AbhaNo',
    card => card.AbhaNo && members.some(other => other !== card && other.AbhaNo === card.AbhaNo),
    'You have entered duplicate ABHA number.',
  ],
]

const birth = ({ isAsPriced, now }: Surroundings): Check[] => [
  ['age', card => !isBirthDate(card.age, now), 'Please enter valid DOB.'],
  ['age', card => !isAsPriced(card), NOT_PRICED],
]

/** The first thing that is missing or wrong on a person's tab. To save and e-mail, the health account can wait. */
export function personRefusal(card: MemberCard, surroundings: Surroundings, purpose?: 'e-mail') {
  const isProposer = card === surroundings.members[0]
  const checks: Check[] = [
    ...(isProposer ? ofProposer(surroundings) : ofMember(card.title, surroundings)),
    ...(purpose ? [] : healthAccount(surroundings)),
    ...birth(surroundings),
  ]
  const [field, , toast] = checks.find(([, fails]) => fails(card)) ?? []
  return field && toast ? { field, toast } : undefined
}
