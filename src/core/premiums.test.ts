import { expect, test } from 'vitest'
import { getMemberBaseFloaterValue, getMemberCalculationAmount } from './premiums'

test.each([
  [getMemberCalculationAmount(1000, false, 10, 5, 'merrow', '25000'), 800],
  [getMemberCalculationAmount(1000, true, 10, 5, 'merrow', '25000'), 880],
  [getMemberCalculationAmount(1000, false, 10, 5, 'premier', '25000'), 950],
  [getMemberCalculationAmount(1000, false, 10, 0, '', ''), 1000],
  [getMemberBaseFloaterValue('self', 1000, true, 20, 10, 'superior', '100000'), 825],
  [getMemberBaseFloaterValue('spou', 1000, true, 20, 10, 'superior', '100000'), 660],
  [getMemberBaseFloaterValue('spou', 1000, false, 20, 10, 'superior', '10000'), 800],
])('%d is %d', (amount, expected) => {
  expect(amount).toBeCloseTo(expected)
})
