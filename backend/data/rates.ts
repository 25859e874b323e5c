import type { AgeBand, PlanRow, PremiumRate } from '../../src/core/master-data'

/** Age bands as the rate tables know them; the last is open. */
export const ageBands: AgeBand[] = [
  [0, 17],
  ...[18, 26, 31, 36, 41, 46, 51, 56, 61, 66, 71, 76].map(min => [min, min === 18 ? 25 : min + 4]),
  [81, 120],
].map(([min, max], i) => ({
  ageCode: `ag${String(i + 1).padStart(3, '0')}`,
  title: max === 120 ? '>=81' : `${min}-${max}`,
  min,
  max,
}))

/** Per cent that a family floater takes off everybody's premium but the proposer's, by age band. */
export const familyDiscounts = [55, 45, 45, 45, 42, 40, 38, 35, 30, 25, 20, 20, 20, 20]

/** What a person of each age band pays, as a multiple of what one of 31 to 35 pays. */
export const ageFactors = [0.55, 0.8, 0.9, 1, 1.15, 1.35, 1.65, 2.1, 2.8, 3.6, 4.5, 5.5, 6.6, 7.8]

/** A year's premium for every band and sum insured, before tax: it grows with the cube root of the sum. */
export const rateTable = (plans: PlanRow[], perBand: number, decimals = 0): PremiumRate[] =>
  plans
    .flatMap(({ suminsured }) => suminsured)
    .flatMap(({ sicode, suminsured }) =>
      ageBands.map(({ ageCode: agecode }, band) => ({
        agecode,
        sicode,
        rate: Number((perBand * ageFactors[band] * Math.cbrt(suminsured / 5e5)).toFixed(decimals)),
      })),
    )

/** A plan whose sums insured take codes from `first` on, each with the same deductibles. */
export const plan = (
  plancode: string,
  title: string,
  first: number,
  sums: number[],
  deductibles: Record<number, number>,
): PlanRow => {
  const suminsured = sums.map((sum, i) => ({
    sicode: `si${String(first + i).padStart(3, '0')}`,
    suminsured: sum,
  }))
  const detavailable = suminsured.flatMap(({ sicode }) =>
    Object.entries(deductibles).map(([amount, perc]) => ({ sicode, amount: Number(amount), perc })),
  )
  return { plancode, title, isquote: true, suminsured, detavailable }
}

/** The ways to pay that most products offer. */
export const usualInstalments = [
  { CMCode: 'FULL', frequencyCode: 'OT', frequencyTitle: 'Full payment' },
  { CMCode: 'MONTHLY', frequencyCode: 'M', frequencyTitle: 'Monthly' },
  { CMCode: 'QUARTERLY', frequencyCode: 'Q', frequencyTitle: 'Quarterly' },
  { CMCode: 'HALFYEARLY', frequencyCode: 'HY', frequencyTitle: 'Half-yearly' },
]
