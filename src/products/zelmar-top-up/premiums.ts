import type { MemberCard } from '../../core/members'
import { isChild } from '../../kits/member-entry/members'

/** A sum insured with what somebody alone pays for it in a year, by age band. */
export interface SumRates {
  Amt: string | number
  Premium: Record<string, string | number>
}

/** What everybody else in a family pays, as a share of the eldest one's rate. */
export interface Factor {
  Age: string
  FF: string | number
}

/** What a family pays for a year. */
export interface Yearly {
  /** Before tax, and before the discount for several persons. */
  preAmtWithoutFamilyDiscount: number
  PremiumAmount: number
}

/** Bands are known by their first year: "26-30", "76&Above". */
const firstYear = (band: string) => Number.parseInt(band, 10)

export function yearlyOf(
  members: MemberCard[],
  { Premium }: SumRates,
  factors: { child: Factor[]; spouse: Factor[] },
): Yearly | undefined {
  const eldest = Math.max(...members.map(({ min = 0 }) => min))
  const band = Object.keys(Premium).find(title => firstYear(title) === eldest)
  if (!band) return undefined
  const rate = Number(Premium[band])
  const factorOf = (rows: Factor[]) => Number(rows.findLast(({ Age }) => firstYear(Age) === eldest)?.FF ?? 0)
  const children = members.filter(({ code }) => isChild(code)).length
  const adults = members.length - children
  const shares =
    (adults > 1 ? factorOf(factors.spouse) : 0) + (adults ? children * factorOf(factors.child) : 0)
  const before = rate * (1 + shares)
  const discounted = members.length > 1 ? before * 0.9 : before
  return { preAmtWithoutFamilyDiscount: before, PremiumAmount: discounted * 1.18 }
}

const VEZAV = 0.7

/** Once a plan was chosen, a year costs whole rupees, and a longer term follows from these. */
export const asVariant = (yearly: Yearly, isVezav: boolean): Yearly => ({
  ...yearly,
  PremiumAmount: Math.round(yearly.PremiumAmount * (isVezav ? VEZAV : 1)),
})

const longTermDiscounts = [0, 0, 0.05, 0.1]

/** A whole term paid at once; `full` is before the discount for a long term. */
export function termPremium({ PremiumAmount }: Yearly, years: number) {
  const full = PremiumAmount * years
  return { pay: Math.round(full - full * longTermDiscounts[years]), full: Math.round(full) }
}

const instalments: Record<string, { aYear: number; loading: number }> = {
  M: { aYear: 12, loading: 0.05 },
  Q: { aYear: 4, loading: 0.04 },
  HY: { aYear: 2, loading: 0.03 },
}

/** One instalment. Neither several persons nor a long term make it cheaper. */
export function instalmentPremium(
  { preAmtWithoutFamilyDiscount }: Yearly,
  isVezav: boolean,
  years: number,
  frequency: string,
) {
  const { aYear, loading } = instalments[frequency]
  const year = Math.round(preAmtWithoutFamilyDiscount)
  const term = isVezav ? Math.round(year * VEZAV * years) : year * years
  return Math.round(((term * (1 + loading)) / (years * aYear)) * 1.18)
}
