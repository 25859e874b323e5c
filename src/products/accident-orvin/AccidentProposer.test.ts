import { expect, test } from 'vitest'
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
