import { expect, test } from 'vitest'
import { addCommas, rupees } from './amounts'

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

test.each([
  ['13558.00', '₹13,558'],
  ['1,300,000', '₹13,00,000'],
  [2598.25, '₹2,598.25'],
  [undefined, ''],
])('%s rupees read %s', (amount, text) => {
  expect(rupees(amount)).toBe(text)
})
