import type { MemberCard } from '../../core/members'
import { isChild } from './relations'

type Limit = [isBeyond: (years: number) => boolean, refusal: string]

const ofChildren: Limit[] = [
  [years => years > 25, 'Children age should not be more than 25 years.'],
  [years => years < 3, 'Children age should not be less than 3 years.'],
]
const ofParents: Limit[] = [
  [years => years > 70, "Parent's age must not be more than 70 years to enter policy"],
  [years => years < 18, "Parent's age must not be less than 18 years to enter policy"],
]

/** The ages at which this person is not insured. */
export const ageLimits = (person: Pick<MemberCard, 'title'>) => (isChild(person) ? ofChildren : ofParents)
