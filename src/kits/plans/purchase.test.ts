import { expect, test } from 'vitest'
import type { MemberCard } from '../../core/members'
import { Purchase } from '../../core/sale'
import { takeCorrections } from './purchase'

test('a quote keeps its own code for a marital status that nobody has corrected', () => {
  const card = (maritalStatus: string, maritalCode: string) =>
    ({ title: 'Self', code: 'SELF', maritalStatus, maritalCode }) as MemberCard
  const codeAfter = (correction: MemberCard) => {
    const quoted = card('Divorced', 'S')
    takeCorrections([quoted], Object.assign(new Purchase(), { members: [correction] }))
    return quoted.maritalCode
  }
  expect([codeAfter(card('Divorced', 'D')), codeAfter(card('Married', 'M'))]).toEqual(['S', 'M'])
})
