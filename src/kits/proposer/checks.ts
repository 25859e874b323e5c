import { figure } from '../../core/amounts'
import { matchEmail, matchPan } from '../../core/checks'
import { now } from '../../core/clock'
import { ageYears, dateOf, invalidDob } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import { refusalOf } from '../../core/refusals'
import type { Refusal } from '../../ui/ui'
import { isPartner } from '../member-entry/members'
import { isTheirs } from '../member-entry/relatives'
import { insuredGender } from '../proposal/gender'

/** A field, when it is wrong, and what the user is told then. */
export type Check = [field: keyof MemberCard, fails: (member: MemberCard) => unknown, toast: string]

/** What decides which fields there are, and what may stand in them. */
export interface Surroundings {
  members: MemberCard[]
  showsPan: boolean
  needsPan: boolean
  asksNationality: boolean
  healthAccount?: 'optional' | 'none' | 'shared'
  /** Nobody is insured. */
  ownerOnly?: boolean
  /** Children and parents are insured only while they depend on the proposer. */
  dependantsOnly: boolean
  /** Whether a person still has the date of birth that the premium was worked out for. */
  isAsPriced(card: MemberCard): boolean
  /** What is said of another date of birth. */
  notPriced: string
  now: Date
}

/** Above this premium most products need the proposer's PAN. */
const HIGHEST_WITHOUT_PAN = 100000
export const isAbovePanLimit = ({ CalculatedServiceResp }: PlanCard) =>
  figure(CalculatedServiceResp.PremWithServTax) > HIGHEST_WITHOUT_PAN

/** "e-mail" to save and e-mail the proposal; else to proceed. */
export type Purpose = 'e-mail' | undefined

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

/** The marital status can be corrected here, but it must still go with the partner who is insured. */
function partnerStays([{ maritalStatus }, ...others]: MemberCard[]): Check {
  const partner = others.find(({ code }) => isPartner(code))
  const isWrong = maritalStatus && partner && !isTheirs(maritalStatus, partner.code)
  const toast = `As your marital status is ${maritalStatus?.toLowerCase()}, you cannot fill ${partner?.title.toLowerCase()} details.`
  return ['maritalStatus', () => isWrong, toast]
}

const ofProposer = ({ members, asksNationality, showsPan, needsPan, ownerOnly }: Surroundings): Check[] => [
  ['proposerName', card => !size(card.proposerName), 'Please enter proposer name to proceed'],
  ...(asksNationality ? nationality : []),
  ['address', card => !size(card.address), 'Please enter your address to proceed'],
  ['pincode', card => !size(card.pincode), 'Please enter your pincode to proceed'],
  ['pincode', card => size(card.pincode) < 6, 'Please enter 6 digit pincode'],
  ['proposerEmail', card => !size(card.proposerEmail), 'Please enter your email Id to proceed'],
  ['proposerEmail', card => !matchEmail(card.proposerEmail ?? ''), 'Please enter valid email id'],
  ['mobile', card => !size(card.mobile), 'Please enter mobile number to proceed'],
  ['mobile', card => size(card.mobile) !== 10, 'Please enter 10 digit mobile number'],
  ...(ownerOnly ? [] : [occupation('Please select occupation to proceed')]),
  partnerStays(members),
  ...(needsPan ? [panRequired] : []),
  ...(showsPan ? [panValid] : []),
]

const occupation = (toast: string): Check => ['occupationCode', card => !card.occupationCode, toast]

const panRequired: Check = ['pan', card => !size(card.pan), 'Please enter your PAN to proceed']
const panValid: Check = ['pan', card => size(card.pan) && !matchPan(card.pan ?? ''), 'Please enter valid pan']

const works = (card: MemberCard, occupations: string[]) => occupations.includes(card.occupationCode ?? '')

export const dependentChild: Check = [
  'occupationCode',
  card => works(card, ['BUSM', 'HSWF', 'RETR', 'SVCM', 'PRFS']),
  'Only dependent children are covered',
]

export const dependentParent: Check = [
  'occupationCode',
  card => works(card, ['BUSM', 'SVCM', 'PRFS', 'STDN', 'UNEM']),
  'Only dependent parents are covered',
]

/** By the exact title: further children, such as "Son1", need not depend on the proposer. */
const dependants: Record<string, Check[]> = {
  Son: [dependentChild],
  Daughter: [dependentChild],
  Father: [dependentParent],
  Mother: [dependentParent],
}

const ofMember = (title: string, { dependantsOnly }: Surroundings): Check[] => [
  ['proposerName', card => !size(card.proposerName), `Enter ${title} Name`],
  ['Gender', card => !insuredGender(undefined, card), `Select ${title} gender`],
  occupation(`Select ${title} occupation`),
  ...((dependantsOnly && dependants[title]) || []),
]

const ofHealthAccount = ({ members, healthAccount }: Surroundings): Check[] => [
  [
    'AbhaNo',
    card =>
      card.abhaAgree === 'Y' &&
      size(card.AbhaNo) !== ABHA_LENGTH &&
      !(healthAccount === 'optional' && !size(card.AbhaNo)),
    'Please enter valid Abha Number',
  ],
  [
    'AbhaNo',
    card =>
      card.AbhaNo &&
      members.some(
        other =>
          other !== card &&
          other.AbhaNo === card.AbhaNo &&
          !(healthAccount === 'shared' && other.code === card.code),
      ),
    'You have entered duplicate ABHA number.',
  ],
]

const ofBirth = ({ isAsPriced, notPriced, now }: Surroundings): Check[] => [
  ['age', card => !isBirthDate(card.age, now), 'Please enter valid DOB.'],
  ['age', card => !isAsPriced(card), notPriced],
]

const refusedAge = (text: string) =>
  `Insured person's age is ${text} years. We apologise that you cannot purchase on the app . Kindly contact our nearest branch office.`

/** A buyer who is not insured must be of age, and not too old. */
export const buyersAge: Check[] = [
  ['age', ({ age }) => (ageYears(age, now()) ?? 0) > 65, refusedAge('above 65')],
  ['age', ({ age }) => (ageYears(age, now()) ?? 18) < 18, refusedAge('below 18')],
]

export const childsAge: Check = ['age', ({ age }) => (ageYears(age, now()) ?? 0) > 25, refusedAge('above 25')]

/** What most products test on a person's tab. To save and e-mail, the health account can wait. */
export function usualChecks(card: MemberCard, surroundings: Surroundings, purpose?: Purpose): Check[] {
  const { members, healthAccount, ownerOnly } = surroundings
  const hasAccount = !ownerOnly && healthAccount !== 'none'
  return [
    ...(card === members[0] ? ofProposer(surroundings) : ofMember(card.title, surroundings)),
    ...(hasAccount && !purpose ? ofHealthAccount(surroundings) : []),
    ...(ownerOnly ? [] : ofBirth(surroundings)),
  ]
}

/** The first check that fails, with whatever else is missing. */
export const firstRefusal = (checks: Check[], card: MemberCard): Refusal | undefined =>
  refusalOf(
    checks.map(([field, fails, toast]) => [fails(card), toast, field]),
    card,
  )

/** The checks of these fields first, in this order; all others follow as they were. */
export function inOrder(checks: Check[], fields: readonly (keyof MemberCard)[]): Check[] {
  const place = ([field]: Check) => (fields.includes(field) ? fields.indexOf(field) : fields.length)
  return [...checks].sort((one, other) => place(one) - place(other))
}

/** The order of products that ask for the address last. */
export const contactOrder: (keyof MemberCard)[] = [
  'proposerName',
  'occupationCode',
  'AbhaNo',
  'pan',
  'mobile',
  'proposerEmail',
  'pincode',
  'address',
]

/** The same checks with other toasts. `words` have the new ones, each by the usual one. */
export const inWords = (checks: Check[], words: Record<string, string>): Check[] =>
  checks.map(([field, fails, toast]) => [field, fails, words[toast] ?? toast])

/** For products that e-mail a proposal which has no PAN yet. */
export const emailsWithoutPan = (usual: Check[], { purpose }: { purpose: Purpose }) =>
  purpose ? usual.filter(check => check !== panRequired) : usual

/** For products where further children must depend on the proposer too, and an e-mailed proposal needs the PAN. */
export const dependantChecks = (usual: Check[], tab: { title: string; purpose: Purpose }) => [
  ...contactChecks(usual, tab),
  ...(!tab.purpose && /^(Son|Daughter)\d$/.test(tab.title) ? [dependentChild] : []),
  ...(tab.purpose && tab.title === 'Self' ? [panRequired] : []),
]

/** Several products ask for the address last, and name the person in each toast. */
export function contactChecks(usual: Check[], { title, purpose }: { title: string; purpose: Purpose }) {
  if (purpose) return usual
  const who = ['Self', 'Proposer'].includes(title) ? 'proposer' : title
  const words = {
    [`Enter ${title} Name`]: `Please enter ${title} Name`,
    'Please enter valid Abha Number': `Please enter valid ${who} abha number`,
  }
  return inOrder(inWords(usual, words), contactOrder)
}
