import type { CoverCode } from '../../../kits/covers/covers'

/** By the class of an occupation: 1 is the lowest risk. */
type ByClass = [number, number, number]

export interface CoverRate {
  /** A year's premium for 1000 of the amount. */
  rate: ByClass
  /** The months or days that the amount is paid for. */
  factor?: number
  /** How many months' incomes the amount may be. */
  months?: ByClass
  most: number | ByClass
  childMost?: number
  /** A child has the class of Self; absent: class 1. */
  childClass?: 'self'
}

const forAll = (value: number): ByClass => [value, value, value]
const months = forAll(144)

/** What can be quoted without the back end. */
export const coverRates: Partial<Record<CoverCode, CoverRate>> = {
  AD: { rate: [0.4, 0.6, 0.9], months, most: 3000000 },
  PP: { rate: [0.25, 0.45, 0.75], months, most: 3000000 },
  PT: { rate: [0.1, 0.2, 0.35], months, most: 3000000 },
  TT: { rate: [0.5, 0.75, 1], months: [24, 24, 0], most: [3000000, 2500000, 0] },
  RF: { rate: forAll(0), most: 12500 },
  HC: { rate: [25, 30, 40], factor: 30, most: [2000, 1500, 1000] },
  AA: { rate: [0.7, 0.75, 0.8], most: 50000 },
  FT: { rate: forAll(0.3), most: 50000, childClass: 'self' },
  LP: { rate: [2, 2.8, 4.25], factor: 12, most: [20000, 15000, 7500], childClass: 'self' },
  LS: { rate: [0.1, 0.2, 0.35], factor: 48, most: 10000 },
  ME: { rate: [1.5, 2, 3], most: 1000000 },
  CS: { rate: [0.5, 0.8, 1.25], factor: 48, most: 10000, childMost: 1000000, childClass: 'self' },
  BB: { rate: forAll(2.89), most: 10000, childClass: 'self' },
}
