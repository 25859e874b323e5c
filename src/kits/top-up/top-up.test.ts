import { expect, test } from 'vitest'
import { allowsTopUp } from './top-up'

test.each([
  [55, 100, 4, true],
  [56, 100, 4, false],
  [56, 100, 15, true],
  [60, 25, 20, true],
  [60, 25, 25, false],
  [60, 30, 10, false],
  [60, 3, 5, false],
  [61, 10, 15, false],
  [61, 15, 15, true],
  [61, 15, 10, false],
  [Number.NaN, 3, 3, true],
])('at %d, %d lakhs above %d are sold: %s', (years, sum, deductible, sold) => {
  expect(allowsTopUp(years, sum * 1e5, deductible * 1e5)).toBe(sold)
})
