import { figure, TAX } from '../../core/amounts'
import type { MemberCard } from '../../core/members'
import { isChild } from '../../kits/member-entry/members'

/** A sum insured with what somebody alone pays for it in a year, by age band. */
export interface SumRates {
  Amt: string | number
  Premium?: Record<string, string | number>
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
  /** Nobody shares the sum insured. */
  alone: boolean
}

/** A term paid at once, or in instalments. */
export interface Payment {
  /** The whole term, or one instalment. */
  pay: number
  /** Before the discount for a long term, which comes in per cent. */
  full?: number
  discount?: number
  /** The number of instalments. */
  count?: number
}

/** Bands are known by their first year: "26-30", "76&Above". */
const firstYear = (band: string) => Number.parseInt(band, 10)

export function yearlyOf(
  members: MemberCard[],
  { Premium = {} }: SumRates,
  factors: { child: Factor[]; spouse: Factor[] },
): Yearly | undefined {
  const eldest = Math.max(...members.map(({ min = 0 }) => min))
  const band = Object.keys(Premium).find(title => firstYear(title) === eldest)
  if (!band) return undefined
  const rate = figure(Premium[band])
  const factorOf = (rows: Factor[]) => Number(rows.findLast(({ Age }) => firstYear(Age) === eldest)?.FF ?? 0)
  const children = members.filter(({ code }) => isChild(code)).length
  const adults = members.length - children
  const shares =
    (adults > 1 ? factorOf(factors.spouse) : 0) + (adults ? children * factorOf(factors.child) : 0)
  const before = rate * (1 + shares)
  const discounted = members.length > 1 ? before * 0.9 : before
  return {
    preAmtWithoutFamilyDiscount: before,
    PremiumAmount: discounted * (1 + TAX),
    alone: members.length === 1,
  }
}

// Formulas that are equal on paper can round to another rupee: keep these as they are, as the insurer calculates.
const ofVezav = (amount: number) => amount - amount * 0.3

/** Once a plan was chosen, a year costs whole rupees, and a longer term follows from these. */
export const asVariant = (yearly: Yearly, isVezav: boolean): Yearly => ({
  ...yearly,
  PremiumAmount: Math.round(isVezav ? ofVezav(yearly.PremiumAmount) : yearly.PremiumAmount),
})

const longTermDiscounts = [0, 0, 5, 10]

export function termPremium({ PremiumAmount }: Yearly, years: number): Payment {
  const full = PremiumAmount * years
  const discount = longTermDiscounts[years]
  return { pay: Math.round(full - full * (discount / 100)), full: Math.round(full), discount }
}

const instalments: Record<string, { aYear: number; loading: number }> = {
  M: { aYear: 12, loading: 0.05 },
  Q: { aYear: 4, loading: 0.04 },
  HY: { aYear: 2, loading: 0.03 },
}

/** Instalments have no discount for several persons, and none for a long term. */
export function instalmentPremium(
  { preAmtWithoutFamilyDiscount, alone }: Yearly,
  isVezav: boolean,
  years: number,
  frequency: string,
): Payment {
  const { aYear, loading } = instalments[frequency]
  const count = years * aYear
  const year = Math.round(preAmtWithoutFamilyDiscount)
  const ofTerm = alone
    ? Math.round(ofVezav(preAmtWithoutFamilyDiscount)) * years
    : Math.round(ofVezav(year) * years)
  const term = isVezav ? ofTerm : year * years
  const instalment = (term + term * loading) / count
  return { pay: Math.round(instalment + instalment * TAX), count }
}
