import { expect, test } from 'vitest'
import type { AppData } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import { lunorPremiums } from '../../products/health-lunor/premiums'
import { reriroPremiums } from '../../products/health-reriro/premiums'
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

const products = { 'Health Reriro': reriroPremiums, 'Health Lunor': lunorPremiums }
const habits = { smokes: { smoking: true }, chews: { tobbacco: 'Y' }, both: { smoking: 'Y', tobbacco: 'Y' } }
const member = (code: string, plan: string, deductible: string, habit?: keyof typeof habits) =>
  ({
    code,
    age: 'ag005',
    max: 40,
    insuredCode: 'si001',
    insuredPlanTypeText: plan,
    DeductibleDiscount: deductible,
    ...(habit && habits[habit]),
  }) as MemberCard

/** Master data with one rate, and one discount for whoever gets any. */
const rated = (rate: number, perc: number) => {
  const table = (more: number) => [{ agecode: 'ag005', sicode: 'si001', rate: rate + more }]
  const Discount = { indifloaterdisc: [{ perc }], flyfloaterdisc: [{ agecode: 'ag005', perc }] }
  const Masters = { Discount, Loading: { smokingload: [{ perc: 10 }] } }
  const Premiums = table(0)
  return { Masters, Premiums, Premiums_HU_B60: Premiums, Premiums_HU_A60: table(500) } as unknown as AppData
}

test.each([
  ['individual', 'Health Reriro', member('SELF', 'MERROW', '25000'), 5, 800],
  ['individual', 'Health Reriro', member('SELF', 'MERROW', '25000', 'smokes'), 5, 880],
  ['individual', 'Health Reriro', member('SELF', 'PREMIER', '25000'), 5, 950],
  ['floater', 'Health Reriro', member('SELF', 'SUPERIOR', '100000', 'smokes'), 20, 825],
  ['floater', 'Health Reriro', member('SPOU', 'SUPERIOR', '100000', 'smokes'), 20, 660],
  ['floater', 'Health Lunor', member('SELF', 'CLASSIC', '10000'), 10, 920],
  ['floater', 'Health Lunor', member('SELF', 'CLASSIC', '25000', 'smokes'), 10, 892.5],
  ['floater', 'Health Lunor', member('SELF', 'SIGNATURE', '250000', 'chews'), 10, 840],
  ['floater', 'Health Lunor', member('SPOU', 'PLATINUM', '100000', 'both'), 10, 742.5],
  ['floater', 'Health Lunor', member('SON', 'SIGNATURE', '0'), 10, 900],
  ['individual', 'Health Lunor', member('SELF', 'SIGNATURE', '500000', 'smokes'), 5, 748.125],
  ['individual', 'Health Lunor', member('SELF', 'PLATINUM', '50000', 'both'), 0, 935],
  ['individual', 'Health Lunor', member('SELF', 'CLASSIC', '75000'), 0, 1000],
] as const)('in an %s policy of %s, %o pays with %d %% off: %d', (kind, product, card, perc, premium) => {
  const familySum = kind === 'floater' ? 'si001' : undefined
  // Two persons are insured, for the discount of several.
  const yearly = yearlyPremium(products[product], [card, card], rated(1000, perc), familySum)
  expect(yearly).toBeCloseTo(2 * premium, 8)
})

test('one person alone gets no discount, and nobody a premium without a rate', () => {
  const self = member('SELF', 'CLASSIC', '0')
  expect(yearlyPremium(lunorPremiums, [self], rated(1000.5, 5))).toBe(1000)
  expect(yearlyPremium(lunorPremiums, [self], rated(1000, 5), 'si099')).toBeUndefined()
})

test('a Health Lunor family with somebody above 61 pays by the higher table', () => {
  const family = [61, 65].map(max => [
    member('SELF', 'CLASSIC', '0'),
    { ...member('FATH', 'CLASSIC', '0'), max },
  ])
  const premiums = family.map(members => yearlyPremium(lunorPremiums, members, rated(1000, 0)))
  expect(premiums).toEqual([2000, 3000])
})
