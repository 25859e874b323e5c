import { isInsured, type MemberCard } from '../../core/members'
import { maritalCodeOf } from '../../core/people'
import type { SumInsuredOption } from '../../core/sums'
import { ageRefusal, yearsOf } from '../member-entry/ages'
import { buildLoading, UNFIT } from '../member-entry/bmi'
import type { MemberEntryDefinition } from '../member-entry/definition'
import type { PlanDefinition } from './definition'

/** Whom a product insures, and for which sums. */
export type Limits = Pick<MemberEntryDefinition, 'ages' | 'bmi'>

export interface Insured {
  member: MemberCard
  /** The proposer. */
  self: MemberCard
  option?: SumInsuredOption
  individual: boolean
}

/** Why a person cannot be insured for a sum. */
export function personRefusal({ ages = [], bmi }: Limits, insured: Insured, now: Date): string | undefined {
  const { member, self, option, individual } = insured
  if (!isInsured(member)) return undefined
  const { code, age: birth, DeductibleDiscount: deductible = '0', Height, Weight } = member
  const applicant = { code, birth, years: yearsOf(birth, now), option, deductible, individual, self, now }
  const refusal = ageRefusal(ages, applicant)
  if (refusal) return refusal
  return bmi && !buildLoading(bmi, applicant.years, Height, Weight) ? UNFIT : undefined
}

/**
 * Brings up to date what follows from the entries: the loading for height and weight depends on the age, and the
 * proposer page may have written another code for the same marital status.
 */
export function asQuoted({ limits: { bmi }, statuses }: PlanDefinition, members: MemberCard[], now: Date) {
  members[0].maritalCode = maritalCodeOf(members[0].maritalStatus, statuses)
  for (const member of members) {
    const { age, Height, Weight } = member
    Object.assign(member, bmi && buildLoading(bmi, yearsOf(age, now), Height, Weight))
  }
}
