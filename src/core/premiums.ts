/** Percent off for a deductible, by plan tier. */
const deductibleDiscounts: Record<string, Record<string, number>> = {
  merrow: { '10000': 10, '25000': 15, '50000': 20 },
  superior: { '50000': 15, '75000': 20, '100000': 25 },
  premier: { '100000': 15, '250000': 20, '500000': 25 },
}

const deductibleDiscount = (tier: string, deductible: string) => deductibleDiscounts[tier]?.[deductible] ?? 0

/** The yearly premium of one member of an individual policy. All rates are percentages. */
export function getMemberCalculationAmount(
  base: number,
  smoker: boolean,
  smokingLoading: number,
  individualDiscount: number,
  tier: string,
  deductible: string,
): number {
  const amount = base - (base * (individualDiscount + deductibleDiscount(tier, deductible))) / 100
  return smoker ? amount + (amount * smokingLoading) / 100 : amount
}

/** The yearly premium of one member of a family floater; the proposer ("self") gets no family discount. */
export function getMemberBaseFloaterValue(
  code: string,
  base: number,
  smoker: boolean,
  familyDiscount: number,
  smokingLoading: number,
  tier: string,
  deductible: string,
): number {
  const family = code === 'self' ? base : (base * (100 - familyDiscount)) / 100
  const loaded = smoker ? (family * (100 + smokingLoading)) / 100 : family
  return (loaded * (100 - deductibleDiscount(tier, deductible))) / 100
}
