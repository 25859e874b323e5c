import dayjs from 'dayjs'
import { ageYears, dateOf } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import type { SumInsuredOption } from '../../core/sums'
import { isChild } from './members'

/** Somebody to be insured, and what for. */
export interface Person {
  code: string
  option?: SumInsuredOption
  /** What the insured pay themselves first. */
  deductible: string
  individual: boolean
  /** The proposer. */
  self: MemberCard
  now: Date
}

/** The same with an age, as the rules on ages need it. */
export interface Applicant extends Person {
  /** A date of birth; the code of an age band in offline quotes. */
  birth: string
  years: number
}

/** Why somebody of this age cannot be insured, or not for this sum. */
export type AgeRule = (applicant: Applicant) => string | undefined

/** The reason of the first rule that refuses somebody. */
export function ageRefusal(rules: AgeRule[] = [], applicant: Applicant): string | undefined {
  for (const rule of rules) {
    const refusal = rule(applicant)
    if (refusal) return refusal
  }
  return undefined
}

/** An age in years; `NaN` while the date is incomplete. */
export const yearsOf = (birth: string, now: Date) => (dateOf(birth) && ageYears(birth, now)) ?? Number.NaN

/** Whether a birthday is over: it counts from the day after on. */
export const isPast = (birth: string, years: number, now: Date) =>
  yearsOf(birth, dayjs(now).subtract(1, 'day').toDate()) >= years

export const tooOld = (years: number) =>
  `Insured person's age is above ${years} years. We apologise that you cannot purchase on the app . Kindly contact our nearest branch office.`

export const above =
  (limit: number): AgeRule =>
  ({ years }) =>
    years > limit ? tooOld(limit) : undefined

export const from =
  (limit: number): AgeRule =>
  ({ years }) =>
    years >= limit ? tooOld(limit) : undefined

export const adultPast =
  (limit: number): AgeRule =>
  ({ code, birth, now }) =>
    !isChild(code) && isPast(birth, limit, now) ? tooOld(limit) : undefined

export const sumTooHigh = (lacs: number) =>
  `Maximum Sum Insured that can be offered (on app) for the insured person’s age is ${lacs} Lacs. Kindly contact our nearest branch.`

export const maxLacs =
  (lacs: number): AgeRule =>
  ({ years, option }) =>
    years > 55 && years < 60 && (option?.suminsured ?? 0) > lacs * 1e5 ? sumTooHigh(lacs) : undefined

const CHILD_TOO_OLD =
  "Dependent child's age is more than 25 years. We apologise that you cannot purchase on app . Kindly contact our nearest branch office."

export const childFrom =
  (limit: number): AgeRule =>
  ({ code, years }) =>
    isChild(code) && years >= limit ? CHILD_TOO_OLD : undefined

export const childPast =
  (limit: number): AgeRule =>
  ({ code, birth, now }) =>
    isChild(code) && isPast(birth, limit, now) ? CHILD_TOO_OLD : undefined

/** For the plan that insures small families only. */
export const merrowChildFrom =
  (limit: number): AgeRule =>
  applicant =>
    applicant.option?.title.toLowerCase() === 'merrow' ? childFrom(limit)(applicant) : undefined

const youngerThan =
  (days: number, text: string): AgeRule =>
  ({ code, birth, now }) => {
    const born = dateOf(birth)
    return isChild(code) && born && dayjs(now).diff(born, 'day') < days
      ? `${text} We apologise that you cannot purchase on app . Kindly contact our nearest branch office.`
      : undefined
  }

export const child90 = youngerThan(91, "Dependent child's days is less than 90 days.")
export const newborn = youngerThan(1, "Insured person's Minimum entry age of 01 days for dependent children.")

export const under18: AgeRule = ({ code, years }) =>
  !isChild(code) && years < 18
    ? "Insured person's age is less than 18 years. We apologise that you cannot purchase on app . Kindly contact our nearest branch office."
    : undefined

/** Children and grandchildren, brothers and sisters. */
export const mayBeMinor = (code: string) =>
  /^(SON|DAUG|GRAND SON|GRAND DAUGHTER|CHLD|GRCH|SIB|BROT|SIST)\d?$/.test(code)

/** Like `under18`, for products that insure brothers and sisters under age, too. */
export const ofAge: AgeRule = applicant => (mayBeMinor(applicant.code) ? undefined : under18(applicant))

/** A child has to be born after the proposer's 18th birthday. */
const gap: AgeRule = ({ birth, self, now }) => {
  const [born, selfBorn] = [dateOf(birth), dateOf(self.age)]
  if (!born || !selfBorn) return undefined
  const comingOfAge = new Date(selfBorn.getFullYear() + 18, selfBorn.getMonth(), selfBorn.getDate())
  return born > comingOfAge
    ? undefined
    : `The maximum age for Insured person's should not be more than ${yearsOf(self.age, now) - 18} years. Please contact nearest branch.`
}

const isOwnChild = ({ code }: Person) => ['SON', 'DAUG'].includes(code)

/** Grandchildren are left out, because their parents' dates of birth are not known. */
export const ownChildGap: AgeRule = applicant => (isOwnChild(applicant) ? gap(applicant) : undefined)

/** The highest age at which a child's age band may begin. A high sum insures grown-up children too. */
export const oldestChild = ({ option, self }: Person) =>
  (option?.suminsured ?? 0) > 1e6 && self.min !== undefined ? Number(self.min) - 18 : 25

/** A high sum insures grown-up sons and daughters too. */
export const childOfHighSum =
  (limit: number, highSum: number): AgeRule =>
  applicant =>
    isOwnChild(applicant) && (applicant.option?.suminsured ?? 0) >= highSum
      ? gap(applicant)
      : childFrom(limit)(applicant)
