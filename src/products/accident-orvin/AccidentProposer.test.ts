import { expect, test } from 'vitest'
import { setClock } from '../../core/clock'
import type { MemberCard } from '../../core/members'
import { firstRefusal } from '../../kits/proposer/checks'
import type { ProposerTab } from '../../kits/proposer/definition'
import { accidentProposer } from './AccidentProposer'

test.each<[string, string, ProposerTab['purpose'], string | undefined]>([
  ['SEPR', 'Self Employed Professional', undefined, 'Only dependent children are covered'],
  ['SVCM', 'Service', undefined, 'Only dependent children are covered'],
  ['SVCM', 'Service', 'e-mail', undefined],
  ['STDN', 'Student', undefined, undefined],
])('a child of occupation %s, "%s", to %s: %s', (occupationCode, occupation, purpose, toast) => {
  const checks = accidentProposer.checks([], { title: 'Child1', occupation, purpose })
  expect(firstRefusal(checks, { occupationCode } as MemberCard)?.toast).toBe(toast)
})

test.each([
  ['Self', '23-12-2008', "Parent's age must not be less than 18 years to enter policy"],
  ['Self', '22-12-2008', undefined],
  ['Spouse', '22-12-1955', "Parent's age must not be more than 70 years to enter policy"],
  ['Child1', '22-12-2000', 'Children age should not be more than 25 years.'],
  ['Child1', '', undefined],
])('%s, who turns out to be born on "%s": %s', (title, age, toast) => {
  setClock(() => new Date(2026, 11, 22))
  const checks = accidentProposer.checks([], { title, purpose: 'e-mail' })
  expect(firstRefusal(checks, { age } as MemberCard)?.toast).toBe(toast)
})
