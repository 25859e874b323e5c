import { expect, test } from 'vitest'
import { addCommas } from './amounts'

test.each([
  [999, '999'],
  [150000, '1,50,000'],
  [10000000, '1,00,00,000'],
  [2598.2, '2,598.2'],
  [-2598.2, '-2,598.2'],
  ['4142.00', '4,142.00'],
  ['', '0'],
  ['abc', 'NaN'],
  [undefined, null],
])('%s is shown as %s', (value, text) => {
  expect(addCommas(value)).toBe(text)
})
