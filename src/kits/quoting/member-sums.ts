import { spokenSum } from '../../core/amounts'
import { isLiveIn, type MemberCard } from '../../core/members'
import { coverOf, type SumInsuredOption } from '../../core/sums'
import { type QuotedProduct, sumsFor } from './product'

const place = (options: SumInsuredOption[], code: string) =>
  options.findIndex(({ sicode }) => sicode === code)

/** Who is insured. In an individual policy everybody has a sum of their own. */
export const insuredTexts = (members: MemberCard[], options: SumInsuredOption[], floater: boolean) =>
  members.map(({ title, insuredCode }) => {
    const own = floater ? undefined : options[place(options, insuredCode)]
    return own ? `${title}\u00a0${spokenSum(own.suminsured)}` : title
  })

/** What a member of an individual policy can change to: no more than the proposer has, who may have any. */
export function changesOf(
  member: MemberCard,
  [proposer]: MemberCard[],
  options: SumInsuredOption[],
  product: QuotedProduct,
) {
  const highest = member === proposer ? options.length : place(options, proposer.insuredCode)
  const near = options.filter(({ sicode }, i) => i <= highest || sicode === member.insuredCode)
  return sumsFor(product, near, member.code)
}

/** Insures a member for another sum. If the proposer takes a lower one, nobody else keeps a higher one. */
export function changeSum(
  member: MemberCard,
  members: MemberCard[],
  code: string,
  options: SumInsuredOption[],
) {
  const chosen = place(options, code)
  if (chosen < 0) return
  const cover = coverOf(options[chosen], options[chosen].amtTitle)
  for (const other of members) {
    const hasMore = place(options, other.insuredCode) > chosen
    if (other === member || (member === members[0] && hasMore)) Object.assign(other, cover)
  }
}

/** Who can be taken out: neither the proposer, nor the partner, nor the last one. */
export const whoCanLeave = (members: MemberCard[]) =>
  members.length > 1 ? members.filter(({ disableRemove, code }) => !disableRemove && !isLiveIn(code)) : []

export const TOO_FEW = 'Minimum two beneficiaries are required for FLOATER policy.'

/** Why nobody more can be taken out. */
export const removalRefusal = (members: MemberCard[], floater: boolean): string | undefined =>
  floater && members.length <= 2 ? TOO_FEW : undefined
