import { matchEmail, matchPan } from '../../core/checks'
import { invalidDob } from '../../core/dates'
import type { MemberCard } from '../../core/members'

export interface CheckContext {
  members: MemberCard[]
  showsPan: boolean
  showsNationality: boolean
  /** Children and parents are insured only while they depend on the proposer. */
  dependantsOnly: boolean
  now: Date
}

interface Check {
  /** The field that gets the focus. */
  field: keyof MemberCard
  fails(member: MemberCard, at: CheckContext): unknown
  toast: string | ((title: string) => string)
  /** A proposal can be saved and e-mailed without. */
  toProceed?: true
}

const isBlank = (text: string | undefined) => !text?.trim()
const isOther = ({ proposerNationality }: MemberCard) => proposerNationality === 'O'
const works = (occupations: string[], { occupationCode }: MemberCard) =>
  occupations.includes(occupationCode ?? '')

const ABHA_LENGTH = 17
export const isPartialAbha = ({ AbhaNo }: MemberCard) => !!AbhaNo && AbhaNo.length !== ABHA_LENGTH

/** In the order in which the agent is told. */
const ofEverybody: Check[] = [
  {
    field: 'AbhaNo',
    fails: ({ abhaAgree, AbhaNo }) => abhaAgree === 'Y' && AbhaNo?.length !== ABHA_LENGTH,
    toast: 'Please enter valid Abha Number',
    toProceed: true,
  },
  {
    field: 'AbhaNo',
    fails: (member, { members }) =>
      member.AbhaNo && members.some(other => other !== member && other.AbhaNo === member.AbhaNo),
    toast: 'You have entered duplicate ABHA number.',
    toProceed: true,
  },
  { field: 'age', fails: ({ age }, { now }) => invalidDob(age, now), toast: 'Please enter valid DOB.' },
]

const ofProposer: Check[] = [
  {
    field: 'proposerName',
    fails: member => isBlank(member.proposerName),
    toast: 'Please enter proposer name to proceed',
  },
  {
    field: 'proposerNationality',
    fails: (member, { showsNationality }) => showsNationality && isBlank(member.proposerNationality),
    toast: 'Please select nationality to proceed',
  },
  {
    field: 'othersNationality',
    fails: (member, { showsNationality }) =>
      showsNationality && isOther(member) && isBlank(member.othersNationality),
    toast: 'Please select other nationality to proceed',
  },
  {
    field: 'othersNationality',
    fails: (member, { showsNationality }) =>
      showsNationality && isOther(member) && (member.othersNationality ?? '').trim().length < 2,
    toast: 'Please enter minimum 2 character for other nationality',
  },
  {
    field: 'address',
    fails: member => isBlank(member.address),
    toast: 'Please enter your address to proceed',
  },
  {
    field: 'pincode',
    fails: member => isBlank(member.pincode),
    toast: 'Please enter your pincode to proceed',
  },
  {
    field: 'pincode',
    fails: ({ pincode = '' }) => pincode.length < 6,
    toast: 'Please enter 6 digit pincode',
  },
  {
    field: 'proposerEmail',
    fails: member => isBlank(member.proposerEmail),
    toast: 'Please enter your email Id to proceed',
  },
  {
    field: 'proposerEmail',
    fails: ({ proposerEmail = '' }) => !matchEmail(proposerEmail),
    toast: 'Please enter valid email id',
  },
  {
    field: 'mobile',
    fails: member => isBlank(member.mobile),
    toast: 'Please enter mobile number to proceed',
  },
  {
    field: 'mobile',
    fails: ({ mobile = '' }) => mobile.length < 10,
    toast: 'Please enter 10 digit mobile number',
  },
  {
    field: 'occupationCode',
    fails: ({ occupationCode }) => !occupationCode,
    toast: 'Please select occupation to proceed',
  },
  {
    field: 'pan',
    fails: ({ pan }, { showsPan }) => showsPan && isBlank(pan),
    toast: 'Please enter your PAN to proceed',
  },
  {
    field: 'pan',
    fails: ({ pan = '' }, { showsPan }) => showsPan && !matchPan(pan),
    toast: 'Please enter valid pan',
  },
  ...ofEverybody,
]

const ofMember: Check[] = [
  {
    field: 'proposerName',
    fails: member => isBlank(member.proposerName),
    toast: title => `Enter ${title} Name`,
  },
  {
    field: 'occupationCode',
    fails: ({ occupationCode }) => !occupationCode,
    toast: title => `Select ${title} occupation`,
  },
  {
    field: 'occupationCode',
    fails: (member, { dependantsOnly }) =>
      dependantsOnly &&
      /^(Son|Daughter)\d?$/.test(member.title) &&
      works(['BUSM', 'HSWF', 'RETR', 'SVCM', 'PRFS'], member),
    toast: 'Only dependent children are covered',
  },
  {
    field: 'occupationCode',
    fails: (member, { dependantsOnly }) =>
      dependantsOnly &&
      /^(Father|Mother)$/.test(member.title) &&
      works(['BUSM', 'SVCM', 'PRFS', 'STDN', 'UNEM'], member),
    toast: 'Only dependent parents are covered',
  },
  ...ofEverybody,
]

/** The first thing that keeps a member's tab from being complete. */
export function firstFailure(member: MemberCard, at: CheckContext, toEmail = false) {
  const checks = member === at.members[0] ? ofProposer : ofMember
  const failing = checks.find(({ toProceed, fails }) => !(toEmail && toProceed) && fails(member, at))
  if (!failing) return undefined
  const { field, toast } = failing
  return { field, toast: typeof toast === 'string' ? toast : toast(member.title) }
}
