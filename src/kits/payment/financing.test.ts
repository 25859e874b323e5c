import { expect, test } from 'vitest'
import type { MemberCard } from '../../core/members'
import { borrowerOf, financingRefusal } from './financing'

test.each([
  ['Asha', ['Asha', '', '']],
  ['Asha Rao', ['Asha', '', 'Rao']],
  ['Asha Devi Rao', ['Asha', 'Devi', 'Rao']],
  ['Asha Devi Kumari Rao', ['Asha', '', 'Rao']],
])('"%s" borrows as %j', (name, names) => {
  expect(Object.values(borrowerOf(name))).toEqual(names)
})

const now = new Date(2026, 11, 22)

test.each([
  ['Asha', 9000, '22-12-2005', 'Please enter last name'],
  ['Asha Rao', 7999.99, '22-12-2005', 'Minimum payment amount'],
  ['Asha Rao', 8000, '23-12-2005', 'Minimum age'],
  ['Asha Rao', 8000, '22-12-2005', undefined],
])('%s, a premium of %d, born %s: %s', (name, premium, age, refusal) => {
  const refused = financingRefusal(borrowerOf(name), premium, { age } as MemberCard, now)
  const toast = typeof refused === 'object' ? refused.toast : refused
  expect(toast?.slice(0, refusal?.length)).toBe(refusal)
})
