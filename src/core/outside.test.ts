import { expect, test } from 'vitest'
import { safeAddress } from './outside'

test.each([
  ['https://lender.test/journey?id=1', true],
  ['http://insurer.test/documents/a.pdf', true],
  ['http://insurer.test.evil.test/a.pdf', false],
  ['http://lender.test/journey', false],
  ['javascript:alert(1)', false],
  ['file:///etc/hosts', false],
  ['documents/a.pdf', false],
  ['', false],
  [undefined, false],
])('%s may be opened: %s', (address, isSafe) => {
  expect(safeAddress(address, 'http://insurer.test/app/')).toBe(isSafe ? address : undefined)
})
