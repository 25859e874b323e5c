import { expect, test } from 'vitest'
import { habits, insuredFor, rated, rates, shareOf, sum } from '../../../tests/rates'
import { yearlyPremium } from '../../kits/quick-quote/yearly'
import { lunorPremiums } from './premiums'

const tables = { Premiums_HU_B60: rates(1000), Premiums_HU_A60: rates(1500) }

test.each([
  ['floater', insuredFor('SELF', 'CLASSIC', '10000'), 10, 920],
  ['floater', insuredFor('SELF', 'CLASSIC', '25000', habits.smokes), 10, 892.5],
  ['floater', insuredFor('SELF', 'SIGNATURE', '250000', habits.chews), 10, 840],
  ['floater', insuredFor('SPOU', 'PLATINUM', '100000', habits.both), 10, 742.5],
  ['floater', insuredFor('SON', 'SIGNATURE', '0'), 10, 900],
  ['individual', insuredFor('SELF', 'SIGNATURE', '500000', habits.smokes), 5, 748.125],
  ['individual', insuredFor('SELF', 'PLATINUM', '50000', habits.both), 0, 935],
  ['individual', insuredFor('SELF', 'CLASSIC', '75000'), 0, 1000],
] as const)('in an %s policy, %o pays with %d %% off: %d', (kind, card, perc, premium) => {
  expect(shareOf(lunorPremiums, rated(tables, perc), kind, card)).toBeCloseTo(premium, 8)
})

test('one person alone gets no discount, and nobody a premium without a rate', () => {
  const self = insuredFor('SELF', 'CLASSIC', '0')
  expect(yearlyPremium(lunorPremiums, [self], rated({ Premiums_HU_B60: rates(1000.5) }, 5))).toBe(1000)
  expect(yearlyPremium(lunorPremiums, [self], rated(tables, 5), sum('si099'))).toBeUndefined()
})

test('a family with somebody above 61 pays by the higher table', () => {
  const family = [61, 65].map(max => [
    insuredFor('SELF', 'CLASSIC', '0'),
    insuredFor('FATH', 'CLASSIC', '0', { max }),
  ])
  const premiums = family.map(members => yearlyPremium(lunorPremiums, members, rated(tables, 0)))
  expect(premiums).toEqual([2000, 3000])
})
