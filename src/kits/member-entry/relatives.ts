import { now } from '../../core/clock'
import { isLiveIn, type MemberCard } from '../../core/members'
import { isPast } from './ages'

/** Whether this is the relation that a marital status names. */
export const isTheirs = (status: string, code: string) =>
  status === 'Married' ? code === 'SPOU' : isLiveIn(status) && isLiveIn(code)

/** Whose partner has to be insured too. Some products ask for a spouse only. */
export type Needs = (status: string) => boolean
export const isMarried: Needs = status => status === 'Married'
export const hasPartner: Needs = status => isMarried(status) || isLiveIn(status)
export const partnerBy = (status: string) => (status === 'Married' ? 'spouse' : status)

/** From the day after a birthday on, a proposer has to insure the partner too. */
export const needsPartner = ({ maritalStatus, age, max }: MemberCard, past: number, needs: Needs) =>
  needs(maritalStatus) && (max === undefined ? isPast(age, past, now()) : max > past)

/** Products write their codes in capitals or not. */
export const isInLaw = (code: string) => /^(father|mother) in law$/i.test(code)
