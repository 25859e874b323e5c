import { expect, test } from 'vitest'
import { policyNumber } from './policy-number'

const example = 'HKL-26-01-0000123-00-000'

test.each([
  ['hkl-26-01-0000003-00-000', example, 'HKL-26-01-0000003-00-000'],
  ['HKL2601000000300000', example, 'HKL-26-01-0000003-00-000'],
  [' HKL 26 01 0000003 00 000 ', example, 'HKL-26-01-0000003-00-000'],
  ['HKL -26-01 -0000003-00 000', example, 'HKL-26-01-0000003-00-000'],
  ['V630KHR26010000001000000000', example, 'V630KHR-26-01-0000001-00-0000000'],
  // A number that is typed with hyphens and without blanks is taken as it is.
  ['HKL-2601-0000003-00-000', example, 'HKL-2601-0000003-00-000'],
  ['HKL 2601', example, 'HKL2601'],
  ['HKL 26 01', undefined, 'HKL2601'],
  ['4016X00812', '4016-X-00000', '4016X00812'],
])('%j is found as it stands in %j', (typed, like, number) => {
  expect(policyNumber(typed, like)).toBe(number)
})
