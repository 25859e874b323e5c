import type { AppData, PremiumRate } from '../../core/master-data'
import type { MemberCard } from '../../core/members'

/** What changes a member's base rate, in per cent. */
export interface Percents {
  /** For insuring several persons, or as part of a family floater. */
  discount: number
  smokingLoading: number
}

export interface MemberPremiums {
  rates(members: MemberCard[], data: AppData): PremiumRate[]
  /** A member's premium for a year before tax, from the base rate. */
  individualPremium(member: MemberCard, rate: number, percents: Percents): number
  floaterPremium(member: MemberCard, rate: number, percents: Percents): number
}

/** The yearly premium of all members, each at the own sum insured or at one for all; undefined without a rate. */
export function yearlyPremium(
  premiums: MemberPremiums,
  members: MemberCard[],
  data: AppData,
  familySum?: string,
): number | undefined {
  const { Discount, Loading } = data.Masters
  const rates = premiums.rates(members, data)
  const smokingLoading = Loading.smokingload[0]?.perc ?? 0
  const several = members.length > 1 ? (Discount.indifloaterdisc[0]?.perc ?? 0) : 0
  let sum = 0
  for (const member of members) {
    const { age, insuredCode } = member
    const rate = rates.find(row => row.agecode === age && row.sicode === (familySum ?? insuredCode))?.rate
    if (rate === undefined) return undefined
    const family = Discount.flyfloaterdisc.find(({ agecode }) => agecode === age)?.perc ?? 0
    sum +=
      familySum === undefined
        ? premiums.individualPremium(member, rate, { discount: several, smokingLoading })
        : premiums.floaterPremium(member, rate, { discount: family, smokingLoading })
  }
  return sum
}
