import { expect, test } from 'vitest'
import type { MemberCard } from '../../core/members'
import { asVariant, instalmentPremium, termPremium, yearlyOf } from './premiums'

const factors = [
  { Age: '0-17', FF: 0.9 },
  { Age: '41-45', FF: '0.3' },
]
const insured = (...members: [code: string, min: number][]) =>
  members.map(([code, min]) => ({ code, min }) as MemberCard)
const yearly = (members: MemberCard[], rate: number) => {
  const result = yearlyOf(
    members,
    { Amt: 500000, Premium: { '0-17': rate / 2, '26-30': 1, '41-45': rate } },
    { child: factors, spouse: factors },
  )
  if (!result) throw new Error('There is no rate.')
  return result
}
const terms = [1, 2, 3]

test('a family pays by its eldest, less together and less for a long term', () => {
  const family = yearly(insured(['SELF', 26], ['SPOU', 41], ['SON', 0]), 10000)
  expect(terms.map(years => termPremium(family, years).pay)).toEqual([16992, 32285, 45878])
  expect([false, true].map(isVezav => instalmentPremium(family, isVezav, 2, 'M'))).toEqual([
    { pay: 1652, count: 24 },
    { pay: 1156, count: 24 },
  ])
})

test('a parent with a child pays no share for a spouse, and a child alone the whole rate', () => {
  const before = [insured(['SELF', 41], ['SON', 0]), insured(['SON', 0])].map(
    members => yearly(members, 100).preAmtWithoutFamilyDiscount,
  )
  expect(before).toEqual([130, 50])
})

test('a plan that was chosen costs whole rupees a year', () => {
  const couple = { preAmtWithoutFamilyDiscount: 450, PremiumAmount: 450 * 0.9 * 1.18, alone: false }
  expect(termPremium(couple, 3).pay).toBe(1290)
  expect(termPremium(asVariant(couple, false), 3).pay).toBe(1291)
  const alone = { preAmtWithoutFamilyDiscount: 100, PremiumAmount: 118, alone: true }
  expect(terms.map(years => termPremium(asVariant(alone, true), years).pay)).toEqual([83, 158, 224])
})

test.each([
  ['somebody alone', 400, 'M', 41, 29],
  ['somebody alone', 400, 'Q', 123, 86],
  ['somebody alone', 400, 'HY', 243, 170],
  ['somebody alone', 302, 'HY', 184, 128],
  ['somebody alone', 304.6, 'HY', 185, 129],
  ['a family', 302, 'HY', 184, 129],
  ['a family', 450, 'M', 46, 33],
  ['a family', 450, 'Q', 138, 97],
  ['a family', 450, 'HY', 273, 191],
])('for %s with %d a year, an instalment "%s" is %d or %d', (who, amount, frequency, ...pay) => {
  const of = { preAmtWithoutFamilyDiscount: amount, PremiumAmount: 0, alone: who !== 'a family' }
  expect([false, true].map(isVezav => instalmentPremium(of, isVezav, 2, frequency).pay)).toEqual(pay)
})
