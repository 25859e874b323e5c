import { expect, test } from 'vitest'
import type { MemberCard } from '../../core/members'
import { type CoverName, type Insured, offered } from './covers'

const plan = (title: string, amounts: number[]) => ({
  isquote: true,
  title,
  OptionalCover: amounts.map(amount => ({ sicode: 'si1', amount: amount * 1e5 })),
})
const plans = [plan('Essential', [10, 3, 5, 15]), plan('Advance', [5, 8])] as unknown as Insured['plans']
const first = (ageText: string, CriticalCare = '500000', AccidentCare = '1000000') =>
  ({
    insuredCode: 'si1',
    insuredPlanTypeText: 'ESSENTIAL',
    ageText,
    CriticalCare,
    AccidentCare,
  }) as MemberCard

const lakhs = (name: CoverName, member: MemberCard, members: MemberCard[]) =>
  offered(name, member, {
    members,
    plans,
    ageOf: ({ ageText }) => Number(ageText),
    criticalAges: { first: [18, 45], others: [19, 44] },
  }).map(amount => amount / 1e5)

test.each<[CoverName, string, number[]]>([
  ['CriticalCare', '45', [3, 5, 8, 10]],
  ['CriticalCare', '46', []],
  ['AccidentCare', '60', [3, 5, 8, 10, 15]],
])('of %s, the first member aged %s is offered %j lakhs of any plan', (name, age, amounts) => {
  const self = first(age)
  expect(lakhs(name, self, [self])).toEqual(amounts)
})

test.each<[CoverName, string, MemberCard, number[]]>([
  ['CriticalCare', '19', first('30'), [3, 5]],
  ['CriticalCare', '18', first('30'), []],
  ['CriticalCare', '45', first('30'), []],
  ['CriticalCare', '30', first('30', '0'), []],
  ['AccidentCare', '4', first('30'), [3, 5, 10]],
  ['AccidentCare', '3', first('30'), []],
])('of %s, another member aged %s is offered no more than the first has', (name, age, self, amounts) => {
  const other = first(age)
  expect(lakhs(name, other, [self, other])).toEqual(amounts)
})
