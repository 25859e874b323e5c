import { expect, test } from 'vitest'
import { addCommas, figure, inShort, rupees } from './amounts'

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
  [500, 500],
  ['₹ 500', 500],
  ['16,200.55', 16200.55],
  ['2,50,020.00', 250020],
  ['-1,000,000.00', -1000000],
  ['', 0],
  [null, 0],
  ['N/A', 0],
])('the figure %j counts as %d', (written, amount) => {
  expect(figure(written)).toBe(amount)
})

test.each([
  ['13558.00', '₹13,558'],
  ['1,300,000', '₹13,00,000'],
  [2598.25, '₹2,598.25'],
  [2598.2, '₹2,598.20'],
  ['₹ 16,200.55', '₹16,200.55'],
  ['N/A', ''],
  [undefined, ''],
])('%s rupees read %s', (amount, text) => {
  expect(rupees(amount)).toBe(text)
})

test.each([
  [7500, '7.5K'],
  [100000, '1L'],
  [750000, '7.5L'],
  [10000000, '100L'],
  [100000000, '100000000'],
])('%d is %s in short', (amount, text) => {
  expect(inShort(amount)).toBe(text)
})
