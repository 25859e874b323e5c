import { expect, test } from 'vitest'
import type { Asked } from './age-rates'
import { lunorRates } from './health-lunor'
import { reriroRates } from './health-reriro'

/** These products go by the rate alone. */
const nothingElse = {} as Asked

test.each([
  // rate, loading, discount, deductible, premium of a year
  ['one person', reriroRates.individualPremium, 1000, 0, 5, 15, 800],
  ['a smoker, loaded after both discounts', reriroRates.individualPremium, 1000, 10, 5, 15, 880],
  ['a family member, step by step', reriroRates.floaterPremium, 1000, 10, 20, 25, 660],
  ['Lunor: one person, loaded first', lunorRates.individualPremium, 1000, 5, 5, 25, 748.125],
  ['Lunor: a rate with paise', lunorRates.individualPremium, 100.5, 5, 0, 0, 105.025],
  ['Lunor: a family member', lunorRates.floaterPremium, 1000, 10, 10, 25, 742.5],
])('%s', (_, premium, rate, loading, discount, deductible, expected) => {
  expect(premium({ rate, loading, discount, deductible }, nothingElse)).toBeCloseTo(expected, 6)
})

test('Lunor loads smoking and tobacco beside the medical loading', () => {
  const loading = lunorRates.loading({ Smoking: 'Y', Tobacco: 'Y', MedicalLoading: 15 })
  expect(loading).toBe(25)
})
