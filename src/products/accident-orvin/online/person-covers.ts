import type { MemberCard } from '../../../core/members'
import { type Cover, type CoverCode, coversFrom, type PricedCover } from '../../../kits/covers/covers'
import { isChild } from '../relations'

/** Not for children, whatever is answered. */
const forAdults: CoverCode[] = ['TT', 'LP', 'CS']

/** What an answer says of one person. */
export function personCovers(member: MemberCard, rows: PricedCover[]): Cover[] {
  const covers = coversFrom(rows, member.code)
  return isChild(member) ? covers.filter(({ code }) => !forAdults.includes(code)) : covers
}
