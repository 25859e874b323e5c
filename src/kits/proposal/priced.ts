import type { PlanCard } from '../../core/records'

/** The dates of birth that a premium was worked out for, in the order of the insured persons. */
export const pricedDates = ({ Request }: PlanCard): string[] =>
  [Request.BeneficiaryDetails.Member]
    .flat()
    .map(({ InsuredDob }) => InsuredDob.split(' ')[0].replaceAll('/', '-'))

export const NOT_PRICED = 'A date of birth has changed. Please go back and choose a premium again.'
