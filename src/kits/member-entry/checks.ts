import { now } from '../../core/clock'
import { invalidDob } from '../../core/dates'
import { isLiveIn, type MemberCard, merrowMembers } from '../../core/members'
import type { SumInsuredOption } from '../../core/sums'
import type { Refusal } from '../../ui/ui'
import { isPast } from './ages'
import { buildOf, UNFIT } from './bmi'
import type { MemberForm } from './form'
import { heightOf } from './height'
import type { MemberEntryPage } from './MemberEntryPage'
import { isChild, isPartner } from './members'
import { earns } from './occupation'

/** Why the page does not go on, and which field is to blame; an empty text where something else tells. The card is the one in hand. */
export type Check = (page: MemberEntryPage, card: MemberCard) => string | Refusal | undefined

const when = (fails: unknown, toast: string) => (fails ? toast : undefined)

/** What is wrong in a field of the open sheet. */
const wrong = (fails: unknown, toast: string, field: keyof MemberForm) =>
  fails ? { toast, field } : undefined

/** Whether this is the relation that a marital status names. */
const isTheirs = (status: string, code: string) =>
  status === 'Married' ? code === 'SPOU' : isLiveIn(status) && isLiveIn(code)

/** Whose partner has to be insured too. Some products ask for a spouse only. */
type Needs = (status: string) => boolean
const isMarried: Needs = status => status === 'Married'
const hasPartner: Needs = status => isMarried(status) || isLiveIn(status)
const partnerBy = (status: string) => (status === 'Married' ? 'spouse' : status)

/** From the day after a birthday on, a proposer has to insure the partner too. */
const needsPartner = ({ maritalStatus, age, max }: MemberCard, past: number, needs: Needs) =>
  needs(maritalStatus) && (max === undefined ? isPast(age, past, now()) : max > past)

// Before a card opens.

export const selfFirst: Check = ({ membersInsured }, { code }) =>
  when(
    !membersInsured.length && code !== 'SELF',
    "Please insure 'self' first before choosing other member/s.",
  )

const comesFirst =
  (needs: Needs) =>
  (past = 0): Check =>
  ({ membersInsured: [self, second] }, { code }) =>
    when(
      self && !second && needsPartner(self, past, needs) && !isTheirs(self.maritalStatus, code),
      `Please provide ${partnerBy(self?.maritalStatus)} details as your marital status is ${self?.maritalStatus}.`,
    )

/** The partner comes directly after the proposer. */
export const partnerFirst = comesFirst(hasPartner)
export const spouseFirst = comesFirst(isMarried)

export const noSpouse: Check = ({ membersInsured: [self] }, { code, title }) => {
  if (!self || !isPartner(code) || isTheirs(self.maritalStatus, code)) return undefined
  const whom = hasPartner(self.maritalStatus) ? title.toLowerCase() : 'spouse'
  return `As your marital status is ${self.maritalStatus.toLowerCase()}, you cannot fill ${whom} details.`
}

export const noChildren: Check = ({ membersInsured: [self] }, { code }) =>
  when(isChild(code) && self?.maritalStatus === 'Single', "Selection of self and Children's are not allowed.")

/** Products write their codes in capitals or not. */
const isInLaw = (code: string) => /^(father|mother) in law$/i.test(code)

export const noInLaws: Check = ({ membersInsured: [self] }, { code }) =>
  when(
    isInLaw(code) && ['Single', 'Divorced'].includes(self?.maritalStatus),
    'Selection of self and parent-in-law is not allowed.',
  )

export const childLimit =
  (floater: number, individual: number): Check =>
  (page, { code, detailsSaved }) => {
    const [plan, limit] = page.individual ? ['Individual', individual] : ['Family', floater]
    const children = page.membersInsured.filter(member => isChild(member.code))
    return when(
      isChild(code) && !detailsSaved && children.length >= limit,
      `Since you have opted for ${plan} Plan, you can't insure more than ${limit} child members`,
    )
  }

// Before a member is saved.

const noAge: Check = ({ form }) => wrong(!form.memberAge, "Please select member's age.", 'memberAge')

const badDate: Check = ({ form }) =>
  wrong(form.memberAge.length < 10, "Please select valid member's age.", 'memberAge') ??
  wrong(invalidDob(form.memberAge, now()), 'Please enter valid Date of Birth.', 'memberAge')

const badHeight: Check = ({ form }) =>
  wrong(!form.enteredHeight, 'Please select height to proceed.', 'enteredHeight') ??
  wrong(!heightOf(form.enteredHeight), 'Please enter valid height', 'enteredHeight')

const noWeight: Check = ({ form }) => wrong(!form.personWt, 'Please enter weight to proceed', 'personWt')

const badWeight: Check = ({ form }) =>
  wrong(Number(form.personWt) < 2 || Number(form.personWt) > 120, 'Please enter valid Weight', 'personWt')

const noStatus: Check = ({ form }, { code }) =>
  wrong(code === 'SELF' && !form.marriedStatus, 'Please select marital status', 'marriedStatus')

const noSum: Check = (page, { code }) =>
  wrong(
    page.sums === 'own' && !page.choices(code).some(({ sicode }) => sicode === page.form.slide),
    'Please select insurance amount.',
    'slide',
  )

/** The sum may have changed since the age was entered. */
const badAge: Check = page => {
  const toast = page.ageRefusal()
  return wrong(toast, toast ?? '', 'memberAge')
}

const badBuild: Check = ({ form, years, definition: { bmi } }) =>
  when(bmi && !buildOf(bmi, form, years), UNFIT)

/** Where height and weight may be left out. */
export const knownBuild: Check = (page, card) =>
  page.form.enteredHeight && page.form.personWt ? badBuild(page, card) : undefined

const noGender: Check = ({ form, definition: { asks } }) =>
  when(asks?.includes('gender') && !form.gender, 'Please select gender')

/** Children have none. */
const noOccupation: Check = ({ form, definition: { asks } }, { code }) => {
  const { occupationCode, annualIncome } = form
  if (!asks?.includes('occupation') || isChild(code)) return undefined
  return (
    wrong(!occupationCode, 'Please select occupation.', 'occupationCode') ??
    wrong(code === 'SELF' && !earns(occupationCode), 'Invalid occupation for Self.', 'occupationCode') ??
    wrong(earns(occupationCode) && !Number(annualIncome), 'Please enter annual income.', 'annualIncome')
  )
}

export const tooYoung: Check = ({ form, bands }, { code }) =>
  wrong(
    ['SELF', 'SPOU', 'FATH', 'MOTH'].includes(code) &&
      bands.some(({ ageCode, max }) => ageCode === form.memberAge && max < 18),
    'You cannot select age below 17 years.',
    'memberAge',
  )

const noBand: Check = ({ form, bands }) =>
  wrong(!bands.some(({ ageCode }) => ageCode === form.memberAge), "Please select member's age.", 'memberAge')

export const birthChecks = [
  noAge,
  badDate,
  badHeight,
  noWeight,
  noStatus,
  badWeight,
  noSum,
  noGender,
  noOccupation,
  badAge,
  badBuild,
]
export const bandChecks = [noSum, noBand, noStatus]

// Before the quote.

export const nobody: Check = ({ membersInsured }) =>
  when(!membersInsured.length, "Please insure atleast 'self' to proceed.")

const MINIMUM = 'Minimum two beneficiaries are required for FLOATER policy.'

export const two: Check = ({ individual, membersInsured }) =>
  when(!individual && membersInsured.length < 2, MINIMUM)

export const twoOrMarried: Check = ({ individual, membersInsured: [self, second] }) =>
  when(!individual && !second && self?.maritalStatus !== 'Married', MINIMUM)

const isInsured =
  (needs: Needs) =>
  (past = 0): Check =>
  page => {
    const [self, second] = page.membersInsured
    const status = self.maritalStatus
    if (needsPartner(self, past, needs) && !(second && isTheirs(status, second.code))) {
      return `Please enter ${partnerBy(status)} details.`
    }
    // The proposer's status may have changed since.
    return second && noSpouse(page, second)
  }

export const partner = isInsured(hasPartner)
export const spouse = isInsured(isMarried)

export const eachSum: Check = page => {
  const wrong = page.membersInsured.find(
    ({ code, insuredCode }) => !page.choices(code).some(({ sicode }) => sicode === insuredCode),
  )
  return when(page.sums === 'own' && wrong, `Please Check the Sum Insured for member ${wrong?.title}`)
}

export const ageList: Check = page => {
  const titles = page.membersInsured.filter(card => page.ageRefusal(card)).map(({ title }) => title)
  return when(
    page.sums !== 'own' && titles.length,
    `The chosen Sum Insured cannot be offered (on app) for the ${titles} age. Kindly contact our nearest branch.`,
  )
}

/** The popup tells. */
export const network: Check = page => when(!page.hasNetwork(), '')

const noFamilySum = ({ sums, familySlide }: MemberEntryPage) => sums === 'one' && !familySlide
export const chooseSum: Check = page => when(noFamilySum(page), 'Please select sum insured amount.')
export const chooseAmount: Check = page => when(noFamilySum(page), 'Please select insurance amount.')

export const indian: Check = ({ membersInsured: [self] }) =>
  when(
    self.proposerNationality !== 'Indian',
    'We regret to inform, you cannot buy this policy online. Please contact our branch for further details.',
  )

/** Why so many persons cannot share a sum: up to ten lakhs, their number is limited. */
export const sizeRefusal = (limit: number | undefined, count: number, option: SumInsuredOption | undefined) =>
  when(
    limit && count > limit && option && option.suminsured <= 1e6,
    `You can insure maximum ${limit} members.`,
  )

export const maxMembers =
  (limits: { individual?: number; floater: number }): Check =>
  page => {
    const limit = page.individual ? limits.individual : limits.floater
    const { membersInsured: insured, sums, familySlide } = page
    return sizeRefusal(
      limit,
      insured.length,
      page.optionOf(sums === 'own' ? insured[0].insuredCode : familySlide),
    )
  }

export const tier: Check = page =>
  when(
    !page.individual &&
      page.optionOf(page.familySlide)?.title.toLowerCase() === 'merrow' &&
      page.membersInsured.some(({ code }) => !merrowMembers.includes(code)),
    'Merrow Plan includes only immediate family members.',
  )

export const highest: Check = page => {
  const [self, ...others] = page.membersInsured.map(({ insuredCode }) => page.optionOf(insuredCode))
  const hasMore = others.some(
    option => option && self && (option.suminsured > self.suminsured || option.title !== self.title),
  )
  return when(page.sums === 'own' && hasMore, 'Primary insured to have the highest SI.')
}

export const female: Check = ({ membersInsured }) =>
  when(
    !membersInsured.some(({ Gender }) => Gender === 'F'),
    'Atleast one member should be Female to proceed forward.',
  )

/** One parent with one parent-in-law is refused; who is or was married insures whole couples only. */
export const inLawPairs: Check = ({ membersInsured }) => {
  const own = membersInsured.filter(({ code }) => ['FATH', 'MOTH'].includes(code)).length
  const others = membersInsured.filter(({ code }) => isInLaw(code)).length
  if (own === 1 && others === 1) {
    return 'Cross selection of 1 parent and 1 parent-in-law is not allowed.'
  }
  if (membersInsured[0]?.maritalStatus === 'Single' || own === others) return undefined
  if (own && others) {
    return `Cross selection of ${own} parent and ${others} parent-in-law is not allowed.`
  }
  return when(
    own + others === 1,
    "selection of parent's 1 member or parent-in-law's 1 member is not allowed.",
  )
}
