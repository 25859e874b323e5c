import { expect, test } from 'vitest'
import type { AppData } from '../../core/master-data'
import { instalmentRows, optionRow, termRows } from './premium'
import { type TermRule, usualTerms } from './terms'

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

/** Fixed discounts, and whole rupees before tax. */
const rounding: TermRule = {
  ...usualTerms,
  termPercent: years => (years - 1) * 5,
  optionPercent: years => (years - 1) * 5,
  round: { yearly: Math.round, net: Math.round, instalment: Math.round },
}
const oneYear: TermRule = { ...usualTerms, oneYear: true }

test.each([
  // For three years the discount counts in whole per cents.
  ['the usual terms', 100, usualTerms, ['1: 118 of 118', '2: 224 of 236, 5 %', '3: 319 of 354, 10 %']],
  ['roundings', 10.6, rounding, ['1: 13 of 13', '2: 25 of 26, 5 %', '3: 35 of 39, 10 %']],
  ['one year only', 100, oneYear, ['1: 118 of 118']],
  ['no row for a term', 100, { ...usualTerms, termPercent: () => undefined }, ['1: 118 of 118']],
])('an individual policy paid at once: %s', (_, yearly, rule, shown) => {
  const rows = termRows(yearly, tables, rule).map(
    ({ years, pay, full, discount }) => `${years}: ${pay} of ${full}${discount ? `, ${discount} %` : ''}`,
  )
  expect(rows).toEqual(shown)
})

test.each([
  ['a loading', 120, 'M', usualTerms, [12, 12]],
  ['a loading, rounded before tax', 120, 'M', rounding, [13, 13]],
  ['a loading for one year only', 120, 'M', oneYear, [12]],
  ['no loading', 120, 'Q', usualTerms, []],
] as const)('an individual policy paid in instalments with %s', (_, yearly, frequency, rule, pay) => {
  expect(instalmentRows(yearly, frequency, tables, rule).map(row => row.pay)).toEqual(pay)
})

test.each([
  [200, 3, 'OT', { pay: 634, full: 708, discount: 10.5 }],
  [200, 2, 'M', { pay: 21, loading: 5 }],
  [200, 2, 'A', { pay: 236 }],
  [200, 4, 'OT', undefined],
  [200, 2, 'HY', undefined],
] as const)('a yearly premium of %d for a family over %d years by %s', (yearly, years, frequency, row) => {
  const expected = row && { years, ...row }
  expect(optionRow(yearly, years, frequency, tables)).toEqual(expected)
})
