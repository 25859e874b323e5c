import { now } from '../../core/clock'
import { invalidDob } from '../../core/dates'
import { type MemberCard, merrowMembers } from '../../core/members'
import { yearsOf } from './ages'
import { buildLoading } from './bmi'
import { heightOf } from './height'
import type { MemberEntryPage } from './MemberEntryPage'
import { isPartner } from './members'

/** Why the page cannot go on, as a toast. The card is the one tapped or under entry. */
export type Check = (page: MemberEntryPage, card: MemberCard) => string | undefined

const when = (fails: unknown, toast: string) => (fails ? toast : undefined)

/** The relation that a marital status names. */
const partnerBy: Record<string, string> = { Married: 'SPOU', 'Live-In Partner': 'Live-In Partner' }

// Before a card opens.

export const selfFirst: Check = ({ membersInsured }, { code }) =>
  when(
    !membersInsured.length && code !== 'SELF',
    "Please insure 'self' first before choosing other member/s.",
  )

/** A partner comes directly after the proposer. */
export const partnerFirst: Check = ({ membersInsured }, { code }) => {
  const [self, second] = membersInsured
  const partner = partnerBy[self?.maritalStatus]
  if (!partner || second || code === partner) return undefined
  const whom = partner === 'SPOU' ? 'spouse' : partner
  return `Please provide ${whom} details as your marital status is ${self.maritalStatus}.`
}

export const noSpouse: Check = ({ membersInsured: [self] }, { code, title }) => {
  if (!isPartner(code) || partnerBy[self.maritalStatus] === code) return undefined
  const whom = partnerBy[self.maritalStatus] ? title.toLowerCase() : 'spouse'
  return `As your marital status is ${self.maritalStatus.toLowerCase()}, you cannot fill ${whom} details.`
}

// Before a member is saved.

export const noAge: Check = ({ form }) => when(!form.memberAge, "Please select member's age.")

export const badDate: Check = ({ form }) => {
  if (form.memberAge.length < 10) return "Please select valid member's age."
  return when(invalidDob(form.memberAge, now()), 'Please enter valid Date of Birth.')
}

export const badHeight: Check = ({ form }) =>
  form.enteredHeight
    ? when(!heightOf(form.enteredHeight), 'Please enter valid height')
    : 'Please select height to proceed.'

export const badWeight: Check = ({ form }) =>
  form.personWt
    ? when(Number(form.personWt) < 2 || Number(form.personWt) > 120, 'Please enter valid Weight')
    : 'Please enter weight to proceed'

export const noStatus: Check = ({ form }, { code }) =>
  when(code === 'SELF' && !form.marriedStatus, 'Please select marital status')

export const noSum: Check = (page, { code }) =>
  when(
    page.individual && !page.choices(code).some(({ sicode }) => sicode === page.form.slide),
    'Please select insurance amount.',
  )

/** Sum and age were tested as they were entered, each against what the other was then. */
export const badAge: Check = page => page.ageRefusal()

export const badBuild: Check = ({ form, definition }) =>
  when(
    !buildLoading(
      definition.bmi,
      yearsOf(form.memberAge, now()),
      heightOf(form.enteredHeight)?.val ?? '',
      form.personWt,
    ),
    "Insured person's BMI is either obese or underweight. We apologise that you cannot purchase on app . Kindly contact our nearest branch office.",
  )

/** One order for all products that ask a date of birth. */
export const saveChecks = [noAge, badDate, badHeight, badWeight, noStatus, noSum, badAge, badBuild]

// Before the quote.

export const eachSum: Check = page => {
  const wrong = page.membersInsured.find(
    ({ code, insuredCode }) => !page.choices(code).some(({ sicode }) => sicode === insuredCode),
  )
  return page.individual && wrong ? `Please Check the Sum Insured for member ${wrong.title}` : undefined
}

export const ageList: Check = page => {
  const refused = page.individual
    ? []
    : page.membersInsured.filter(({ code, age }) => page.ageRefusal(code, age))
  const titles = refused.map(({ title }) => title).join()
  return when(
    titles,
    `The chosen Sum Insured cannot be offered (on app) for the ${titles} age. Kindly contact our nearest branch.`,
  )
}

/** The popup says why; no toast beside it. */
export const network: Check = page => (page.isOnline() ? undefined : '')

export const two: Check = ({ individual, membersInsured }) =>
  when(!individual && membersInsured.length < 2, 'Minimum two beneficiaries are required for FLOATER policy.')

export const nobody: Check = ({ membersInsured }) =>
  when(!membersInsured.length, "Please insure atleast 'self' to proceed.")

export const partner: Check = ({ membersInsured: [self, second] }) => {
  const code = partnerBy[self.maritalStatus]
  return when(code && second?.code !== code, `Please enter ${code === 'SPOU' ? 'spouse' : code} details.`)
}

export const chooseSum: Check = ({ individual, familySlide }) =>
  when(!individual && !familySlide, 'Please select sum insured amount.')

export const tier: Check = ({ individual, familyOption, membersInsured }) =>
  when(
    !individual &&
      familyOption?.title.toLowerCase() === 'merrow' &&
      membersInsured.some(({ code }) => !merrowMembers.includes(code)),
    'Merrow Plan includes only immediate family members.',
  )
