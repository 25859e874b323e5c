import { expect, test } from 'vitest'
import type { App } from '../../app/app'
import { allowsTopUp, topUpDeductibles } from './top-up'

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

test('a deductible that comes twice is on offer once, with its later sums', () => {
  const row = (Amount: string | number, ...sums: number[]) => ({
    Amount,
    SumInsured: sums.map(Amt => ({ Amt })),
  })
  const rows = [row(300000, 500000), row(500000, 750000), row('300000', 1000000)]
  expect(topUpDeductibles({ store: { record: () => rows } } as unknown as App)).toEqual([
    { deductible: 300000, sums: [1000000] },
    { deductible: 500000, sums: [750000] },
  ])
})
