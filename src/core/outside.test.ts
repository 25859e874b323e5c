import { expect, test } from 'vitest'
import { safeAddress } from './outside'

test.each([
  ['https://lender.test/journey?id=1', true],
  ['http://documents.insurer.test/a.pdf', true],
  ['javascript:alert(1)', false],
  ['data:text/html,<script>', false],
  ['file:///etc/hosts', false],
  ['documents/a.pdf', false],
  ['', false],
  [undefined, false],
])('%s may be opened: %s', (address, isSafe) => {
  expect(safeAddress(address)).toBe(isSafe ? address : undefined)
})
