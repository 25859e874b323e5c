import { expect, test } from 'vitest'
import type { MemberCard } from '../../core/members'
import type { SumInsuredOption } from '../../core/sums'
import { reriroPlans } from './plans'

test.each([
  ['MERROW', 'SUPERIOR', ['SELF', 'SPOU', 'SON', 'FATH', 'MOTH'], false],
  ['MERROW', 'SUPERIOR', ['SELF', 'GRPA'], true],
  ['MERROW', 'SUPERIOR', ['SELF', 'SPOU', 'SON', 'SON', 'DAUG', 'DAUG', 'CHLD'], true],
  ['MERROW', 'MERROW', ['SELF', 'FATH'], false],
  ['SUPERIOR', 'MERROW', ['SELF', 'GRPA'], false],
])('to %s from %s, the family %j is refused: %s', (plan, insuredPlanTypeText, codes, refused) => {
  const members = codes.map(code => ({ code, insuredPlanTypeText }) as MemberCard)
  expect(reriroPlans.planRefusal?.({ title: plan } as SumInsuredOption, members) !== undefined).toBe(refused)
})

test('a name is written in title case while it is typed', () => {
  expect(reriroPlans.typedName?.('aSHA  d’souza RAO ')).toBe('Asha  D’souza Rao ')
})
