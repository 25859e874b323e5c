import { now } from '../../core/clock'
import { isLiveIn, type MemberCard } from '../../core/members'
import { isPast } from './ages'

/** Whether a partner of this relation fits the proposer's marital status. */
export const isTheirs = (status: string, code: string) =>
  status === 'Married' ? code === 'SPOU' : isLiveIn(status) && isLiveIn(code)

/** Whether a marital status obliges the proposer to insure the partner too. In some products only "Married" does. */
export type Needs = (status: string) => boolean
export const isMarried: Needs = status => status === 'Married'
export const hasPartner: Needs = status => isMarried(status) || isLiveIn(status)
export const partnerBy = (status: string) => (status === 'Married' ? 'spouse' : status)

/** Whether a proposer has to insure the partner too: nobody has to until the day after turning `past`. */
export const needsPartner = ({ maritalStatus, age, max }: MemberCard, past: number, needs: Needs) =>
  needs(maritalStatus) && (max === undefined ? isPast(age, past, now()) : max > past)

/** Some products write these codes in capitals. */
export const isInLaw = (code: string) => /^(father|mother) in law$/i.test(code)
