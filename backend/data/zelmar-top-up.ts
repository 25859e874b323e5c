import { ageBands, ageFactors } from './rates'

/** The sums insured that each deductible allows. */
const deductibles: [deductible: number, sums: number[]][] = [
  [200000, [300000, 500000, 1000000]],
  [300000, [500000, 750000, 1000000, 1500000]],
  [400000, [500000, 750000, 1000000, 1500000]],
  [500000, [500000, 1000000, 1500000, 2000000, 2500000]],
  [750000, [750000, 1000000, 1500000, 2000000, 2500000]],
  [1000000, [1000000, 1500000, 2000000, 2500000, 3000000, 5000000]],
  [1500000, [1500000, 2000000, 2500000, 3000000, 5000000, 10000000]],
  [2000000, [1500000, 2000000, 2500000, 3000000, 5000000, 10000000]],
  [3000000, [3000000, 4000000, 5000000, 10000000]],
  [4000000, [4000000, 5000000, 10000000]],
]

/** These tables have one band for everybody from 76 on. */
const bands = ageBands.map(({ min, max }) => (min < 76 ? `${min}-${max}` : '76&Above')).slice(0, 13)

/** A year's premium of a person alone, before tax: less for a higher deductible, more for a higher sum. */
const rate = (deductible: number, sum: number, factor: number) =>
  Math.round(2400 * factor * Math.cbrt(sum / 5e5) * Math.sqrt(3e5 / deductible))

export const topUpData = {
  stu_data: {
    Deductibles: deductibles.map(([Amount, sums]) => ({ Amount, SumInsured: sums.map(Amt => ({ Amt })) })),
  },
  stu_premium: {
    Deductibles: deductibles.map(([Amount, sums]) => ({
      Amount,
      SumInsured: sums.map(Amt => ({
        Amt,
        Premium: Object.fromEntries(bands.map((band, i) => [band, rate(Amount, Amt, ageFactors[i])])),
      })),
    })),
    FFactorChild: bands.map(Age => ({ Age, FF: 0.3 })),
  },
}
