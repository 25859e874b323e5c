import { expect, test } from 'vitest'
import type { CoverCode } from '../../../kits/covers/covers'
import { coverPremium, coversFor, mostOf, type Person, premiumList } from './premiums'

const person = (title: string, riskClass = 1, income = 0, occupationCode = 'SVCM'): Person => ({
  title,
  riskClass,
  income,
  occupationCode,
})
const [self, second, spouse, child] = [
  person('Self', 1, 300000),
  person('Self', 2, 300000),
  person('Spouse', 2, 900000),
  person('Child1'),
]

test.each<[string, number, string, number[], number[]]>([
  ['somebody alone', 1000, 'PATI', [1180, 2242, 3186], [103, 307, 608]],
  ['a family', 1000, 'PATF', [1062, 2018, 2867], [93, 276, 547]],
  ['a sports person', 1250, 'PATI', [1475, 2803, 3983], [129, 384, 760]],
  ['a family with a fraction', 2639.9, 'PATF', [2804, 5327, 7570], [245, 729, 1444]],
  ['half a rupee', 25, 'PATI', [30, 56, 80], [3, 8, 15]],
])('%s pays for one, two and three years, or in instalments', (_, yearly, type, atOnce, instalments) => {
  expect(premiumList(yearly, type, 'OT').map(({ pay }) => pay)).toEqual(atOnce)
  const [monthly, quarterly, halfYearly] = (['M', 'Q', 'HY'] as const).map(way =>
    premiumList(yearly, type, way),
  )
  expect([monthly, quarterly, halfYearly].map(([{ pay }]) => pay)).toEqual(instalments)
  expect(monthly.map(({ years }) => years)).toEqual([2, 3])
})

test('the tax of an undiscounted term is rounded by itself', () => {
  expect(premiumList(500.7, 'PATI', 'OT')[1].full).toBe(1181)
})

test.each<[CoverCode, number, Person, Person, number]>([
  ['AD', 500000, self, self, 200],
  ['AD', 500000, second, second, 300],
  ['AD', 500000, child, second, 200],
  ['CS', 10000, spouse, self, 384],
  ['LP', 20000, child, second, 672],
  ['HC', 1000, child, second, 750],
  ['BB', 10000, child, second, 28.9],
  ['RF', 12500, self, self, 0],
])('%s of %d costs %o beside %o', (code, amount, insured, proposer, premium) => {
  expect(coverPremium(code, amount, insured, proposer)).toBeCloseTo(premium, 6)
})

test.each<[string, CoverCode, Person, Person, number]>([
  ['the cap', 'AD', self, self, 3000000],
  ['the income', 'TT', self, self, 600000],
  ['whole steps of the income', 'AD', person('Self', 1, 100000), self, 1200000],
  ['no more than Self', 'TT', spouse, self, 600000],
  ['as much as Self without an income', 'AD', child, person('Self', 1, 100000), 1200000],
  ['the class', 'HC', second, second, 1500],
  ['a child of its own', 'CS', child, self, 1000000],
])('%s limits %s', (_, code, insured, proposer, most) => {
  expect(mostOf(code, insured, proposer)).toBe(most)
})

test('a sports person and the spouse have no cover for temporary disability', () => {
  const sport = person('Self', 2, 300000, 'SPOT')
  const has = (insured: Person, proposer: Person) => coversFor(insured, proposer).includes('TT')
  expect([has(sport, sport), has(spouse, sport), has(self, self), has(child, self)]).toEqual([
    false,
    false,
    true,
    false,
  ])
  expect(has(self, self) && has({ ...sport, title: 'Spouse' }, self)).toBe(false)
})
