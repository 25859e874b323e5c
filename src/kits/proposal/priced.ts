import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'

/** The dates of birth that a premium was worked out for, in the order of the insured persons. */
export const pricedDates = ({ Request }: PlanCard): string[] =>
  [Request.BeneficiaryDetails.Member]
    .flat()
    .map(({ InsuredDob }) => InsuredDob.split(' ')[0].replaceAll('/', '-'))

/** Whether the members still have the dates of birth that the premium was worked out for. */
export const isPricedFor = (card: PlanCard, members: MemberCard[]) =>
  pricedDates(card).every((date, index) => date === members[index]?.age)

export const NOT_PRICED = 'A date of birth has changed. Please go back and choose a premium again.'
