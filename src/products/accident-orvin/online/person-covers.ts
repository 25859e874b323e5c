import type { MemberCard } from '../../../core/members'
import { type Cover, type CoverCode, coversFrom, type PricedCover } from '../../../kits/covers/covers'
import { isChild } from '../relations'

/** Never for children, even if an answer has them. */
const forAdults: CoverCode[] = ['TT', 'LP', 'CS']

/** One person's covers in an answer. */
export function personCovers(member: MemberCard, rows: PricedCover[]): Cover[] {
  const covers = coversFrom(rows, member.code)
  return isChild(member) ? covers.filter(({ code }) => !forAdults.includes(code)) : covers
}
