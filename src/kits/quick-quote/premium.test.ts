import { expect, test } from 'vitest'
import type { AppData } from '../../core/master-data'
import { instalmentRows, optionRow, termRows } from './premium'

const tables = {
  Masters: {
    Discount: {
      longtermdisc: [
        { ptcode: '2', perc: 5 },
        { ptcode: '3', perc: 10.5 },
        { ptcode: '1', perc: 0 },
      ],
    },
    Loading: { indifloaterload: [{ frequencyCode: 'M', perc: 5 }] },
  },
} as unknown as AppData

test('a term paid at once takes its long-term discount, for three years in whole per cents', () => {
  expect(termRows(100, tables)).toEqual([
    { years: 1, pay: 118, full: 118, saving: 0, discount: 0 },
    { years: 2, pay: 224, full: 236, saving: 10, discount: 5 },
    { years: 3, pay: 319, full: 354, saving: 30, discount: 10 },
  ])
})

test('instalments are loaded, and not offered without a loading', () => {
  expect(instalmentRows(120, 'M', tables).map(({ pay }) => pay)).toEqual([12, 12])
  expect(instalmentRows(120, 'Q', tables)).toEqual([])
})

test.each([
  [200, 3, 'OT', { pay: 634, full: 708, saving: 63, discount: 10.5 }],
  [200, 2, 'M', { pay: 21, loading: 5 }],
  [200, 2, 'A', { pay: 236 }],
  [200, 4, 'OT', undefined],
  [200, 2, 'HY', undefined],
] as const)('a yearly premium of %d for a family over %d years by %s', (yearly, years, frequency, row) => {
  const expected = row && { years, ...row }
  expect(optionRow(yearly, years, frequency, tables)).toEqual(expected)
})
