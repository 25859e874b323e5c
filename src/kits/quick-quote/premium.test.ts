import { expect, test } from 'vitest'
import { appData } from '../../../backend/data/app-data'
import type { MemberCard } from '../../core/members'
import { lunorPremiums } from '../../products/health-lunor/premiums'
import { reriroPremiums } from '../../products/health-reriro/QuickQuoteResultPage'
import { instalmentRows, optionRow, termRows } from './premium'
import { yearlyPremium } from './yearly'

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
} as unknown as typeof appData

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

const member = (code: string, plan: string, deductible: string, habits: object = {}) =>
  ({ code, insuredPlanTypeText: plan, DeductibleDiscount: deductible, ...habits }) as unknown as MemberCard
const percents = (discount: number) => ({ discount, smokingLoading: 10 })

test.each([
  ['individual', member('SELF', 'MERROW', '25000'), 5, 800],
  ['individual', member('SELF', 'MERROW', '25000', { smoking: true }), 5, 880],
  ['individual', member('SELF', 'PREMIER', '25000'), 5, 950],
  ['floater', member('SELF', 'SUPERIOR', '100000', { smoking: true }), 20, 825],
  ['floater', member('SPOU', 'SUPERIOR', '100000', { smoking: true }), 20, 660],
] as const)('Health Reriro: %s premium of %j with %d %%', (kind, card, discount, premium) => {
  expect(reriroPremiums[`${kind}Premium`](card, 1000, percents(discount))).toBeCloseTo(premium, 8)
})

test.each([
  ['floater', member('SELF', 'CLASSIC', '10000'), 10, 920],
  ['floater', member('SELF', 'CLASSIC', '25000', { smoking: true }), 0, 892.5],
  ['floater', member('SELF', 'SIGNATURE', '250000', { tobbacco: true }), 10, 840],
  ['floater', member('SPOU', 'PLATINUM', '100000', { smoking: true, tobbacco: true }), 10, 742.5],
  ['floater', member('SON', 'SIGNATURE', '0'), 10, 900],
  ['individual', member('SELF', 'SIGNATURE', '500000', { smoking: true }), 5, 748.125],
  ['individual', member('SELF', 'PLATINUM', '50000', { smoking: true, tobbacco: true }), 0, 935],
  ['individual', member('SELF', 'CLASSIC', '75000'), 0, 1000],
] as const)('Health Lunor: %s premium of %j with %d %%', (kind, card, discount, premium) => {
  expect(lunorPremiums[`${kind}Premium`](card, 1000, percents(discount))).toBeCloseTo(premium, 8)
})

test('a family with somebody above 61 pays by the higher table, and without a rate there is no premium', () => {
  const self = { ...member('SELF', 'CLASSIC', '0'), age: 'ag004', insuredCode: 'si001' }
  const father = { ...self, code: 'FATH', age: 'ag010' }
  const rate = (table: typeof appData.Premiums_HU_A60, age: string) =>
    table.find(({ agecode, sicode }) => agecode === age && sicode === 'si001')?.rate ?? 0
  expect(yearlyPremium(lunorPremiums, [self], appData)).toBe(
    Math.trunc(rate(appData.Premiums_HU_B60, 'ag004')),
  )
  const both =
    Math.trunc(rate(appData.Premiums_HU_A60, 'ag004')) + Math.trunc(rate(appData.Premiums_HU_A60, 'ag010'))
  expect(yearlyPremium(lunorPremiums, [self, father], appData)).toBeCloseTo(both * 0.95, 8)
  expect(yearlyPremium(lunorPremiums, [{ ...self, insuredCode: 'si099' }], appData)).toBeUndefined()
})
