import { ageYears } from '../../core/dates'
import type { SumInsuredOption } from '../../core/sums'
import { isChild } from './members'

/** Somebody to be insured, as the rules on ages see them. */
export interface Applicant {
  code: string
  years: number
  option?: SumInsuredOption
}

/** Why somebody of this age cannot be insured. */
export type AgeRule = (applicant: Applicant) => string | undefined

export const maxLacs =
  (lacs: number): AgeRule =>
  ({ years, option }) =>
    years > 55 && years < 60 && (option?.suminsured ?? 0) > lacs * 1e5
      ? `Maximum Sum Insured that can be offered (on app) for the insured person’s age is ${lacs} Lacs. Kindly contact our nearest branch.`
      : undefined

export const above =
  (limit: number): AgeRule =>
  ({ years }) =>
    years > limit
      ? `Insured person's age is above ${limit} years. We apologise that you cannot purchase on the app . Kindly contact our nearest branch office.`
      : undefined

export const child25: AgeRule = ({ code, years }) =>
  isChild(code) && years > 25
    ? "Dependent child's age is more than 25 years. We apologise that you cannot purchase on app . Kindly contact our nearest branch office."
    : undefined

export const yearsOf = (birth: string, now: Date) => ageYears(birth, now, 'calendar') ?? Number.NaN
