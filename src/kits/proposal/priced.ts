import { dashed } from '../../core/dates'
import type { BeneficiaryRow, PlanCard } from '../../core/records'

/** An insured person's date of birth as it was priced: the back end repeats it with a time. */
export const pricedDate = ({ InsuredDob }: BeneficiaryRow) => InsuredDob.split(' ')[0]

/** The dates of birth that a premium was worked out for, in the order of the insured persons. */
export const pricedDates = ({ Request }: PlanCard): string[] =>
  [Request.BeneficiaryDetails.Member].flat().map(row => dashed(pricedDate(row)))

export const NOT_PRICED = 'A date of birth has changed. Please go back and choose a premium again.'
