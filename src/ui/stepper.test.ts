import { expect, test } from 'vitest'
import { grouped, settled, withinMax } from './stepper'

test('only the upper limit holds while typing', () => {
  expect(withinMax(2500000, '10,00,000')).toBe(1000000)
  expect(withinMax(5000, 1000000)).toBe(5000)
  expect(withinMax(2500000, undefined)).toBe(2500000)
})

test.each([
  ['5,000', 100000],
  ['0', 100000],
  ['', 100000],
  ['2500000', 1000000],
  ['5,00,000', 500000],
])('a field left with %j keeps %i', (text, amount) => {
  expect(settled(text, 100000, 1000000)).toBe(amount)
})

test('amounts show whole and grouped', () => {
  expect(grouped('1234567.9')).toBe('12,34,567')
  expect(grouped('')).toBe('0')
  expect(settled('7', undefined, undefined)).toBe(7)
})
