import { now } from '../../core/clock'
import { invalidDob } from '../../core/dates'
import { type MemberCard, merrowMembers } from '../../core/members'
import { isPast } from './ages'
import { buildOf } from './bmi'
import { heightOf } from './height'
import type { MemberEntryPage } from './MemberEntryPage'
import { isPartner } from './members'

/** Why the page does not go on, as a toast; an empty text where something else tells. The card is the one in hand. */
export type Check = (page: MemberEntryPage, card: MemberCard) => string | undefined

const when = (fails: unknown, toast: string) => (fails ? toast : undefined)

/** The relation that a marital status names. */
const partnerBy: Record<string, string> = { Married: 'SPOU', 'Live-In Partner': 'Live-In Partner' }

/** The partner whom a proposer has to insure, from the day after a birthday on. */
function neededPartner({ maritalStatus, age, max }: MemberCard, past: number) {
  const isOlder = max === undefined ? isPast(age, past, now()) : max > past
  return isOlder ? partnerBy[maritalStatus] : undefined
}

// Before a card opens.

export const selfFirst: Check = ({ membersInsured }, { code }) =>
  when(
    !membersInsured.length && code !== 'SELF',
    "Please insure 'self' first before choosing other member/s.",
  )

/** The partner comes directly after the proposer. */
export const partnerFirst =
  (past = 0): Check =>
  ({ membersInsured: [self, second] }, { code }) => {
    const partner = self && !second && neededPartner(self, past)
    if (!partner || code === partner) return undefined
    const whom = partner === 'SPOU' ? 'spouse' : partner
    return `Please provide ${whom} details as your marital status is ${self.maritalStatus}.`
  }

export const noSpouse: Check = ({ membersInsured: [self] }, { code, title }) => {
  const partner = partnerBy[self?.maritalStatus]
  if (!self || !isPartner(code) || code === partner) return undefined
  const whom = partner ? title.toLowerCase() : 'spouse'
  return `As your marital status is ${self.maritalStatus.toLowerCase()}, you cannot fill ${whom} details.`
}

// Before a member is saved.

const noAge: Check = ({ form }) => when(!form.memberAge, "Please select member's age.")

const badDate: Check = ({ form }) =>
  when(form.memberAge.length < 10, "Please select valid member's age.") ??
  when(invalidDob(form.memberAge, now()), 'Please enter valid Date of Birth.')

const badHeight: Check = ({ form }) =>
  when(!form.enteredHeight, 'Please select height to proceed.') ??
  when(!heightOf(form.enteredHeight), 'Please enter valid height')

const noWeight: Check = ({ form }) => when(!form.personWt, 'Please enter weight to proceed')

const badWeight: Check = ({ form }) =>
  when(Number(form.personWt) < 2 || Number(form.personWt) > 120, 'Please enter valid Weight')

const noStatus: Check = ({ form }, { code }) =>
  when(code === 'SELF' && !form.marriedStatus, 'Please select marital status')

const noSum: Check = (page, { code }) =>
  when(
    page.individual && !page.choices(code).some(({ sicode }) => sicode === page.form.slide),
    'Please select insurance amount.',
  )

/** The sum may have changed since the age was entered. */
const badAge: Check = page => page.ageRefusal()

const badBuild: Check = ({ form, definition: { bmi } }) =>
  when(
    bmi && !buildOf(bmi, form, now()),
    "Insured person's BMI is either obese or underweight. We apologise that you cannot purchase on app . Kindly contact our nearest branch office.",
  )

const noBand: Check = ({ form, bands }) =>
  when(!bands.some(({ ageCode }) => ageCode === form.memberAge), "Please select member's age.")

export const birthChecks = [noAge, badDate, badHeight, noWeight, noStatus, badWeight, noSum, badAge, badBuild]
export const bandChecks = [noSum, noBand, noStatus]

// Before the quote.

export const nobody: Check = ({ membersInsured }) =>
  when(!membersInsured.length, "Please insure atleast 'self' to proceed.")

const MINIMUM = 'Minimum two beneficiaries are required for FLOATER policy.'

export const two: Check = ({ individual, membersInsured }) =>
  when(!individual && membersInsured.length < 2, MINIMUM)

export const twoOrMarried: Check = ({ individual, membersInsured: [self, second] }) =>
  when(!individual && !second && self?.maritalStatus !== 'Married', MINIMUM)

export const partner =
  (past = 0): Check =>
  page => {
    const [self, second] = page.membersInsured
    const code = neededPartner(self, past)
    if (code && second?.code !== code) {
      return `Please enter ${code === 'SPOU' ? 'spouse' : code} details.`
    }
    // The proposer's status may have changed since.
    return second && noSpouse(page, second)
  }

export const eachSum: Check = page => {
  const wrong = page.membersInsured.find(
    ({ code, insuredCode }) => !page.choices(code).some(({ sicode }) => sicode === insuredCode),
  )
  return when(page.individual && wrong, `Please Check the Sum Insured for member ${wrong?.title}`)
}

export const ageList: Check = page => {
  const titles = page.membersInsured.filter(card => page.ageRefusal(card)).map(({ title }) => title)
  return when(
    !page.individual && titles.length,
    `The chosen Sum Insured cannot be offered (on app) for the ${titles} age. Kindly contact our nearest branch.`,
  )
}

/** The popup tells. */
export const network: Check = page => when(!page.hasNetwork(), '')

const noFamilySum = ({ individual, familySlide }: MemberEntryPage) => !individual && !familySlide
export const chooseSum: Check = page => when(noFamilySum(page), 'Please select sum insured amount.')
export const chooseAmount: Check = page => when(noFamilySum(page), 'Please select insurance amount.')

export const indian: Check = ({ membersInsured: [self] }) =>
  when(
    self.proposerNationality !== 'Indian',
    'We regret to inform, you cannot buy this policy online. Please contact our branch for further details.',
  )

/** How many persons a sum up to ten lakhs insures. */
export const maxMembers =
  (limits: { individual?: number; floater: number }): Check =>
  page => {
    const limit = page.individual ? limits.individual : limits.floater
    const [{ insuredCode }, ...others] = page.membersInsured
    const option = page.optionOf(page.individual ? insuredCode : page.familySlide)
    return when(
      limit && others.length >= limit && option && option.suminsured <= 1e6,
      `You can insure maximum ${limit} members.`,
    )
  }

export const tier: Check = page =>
  when(
    !page.individual &&
      page.optionOf(page.familySlide)?.title.toLowerCase() === 'merrow' &&
      page.membersInsured.some(({ code }) => !merrowMembers.includes(code)),
    'Merrow Plan includes only immediate family members.',
  )
