import { expect, test } from 'vitest'
import { habits, insuredFor, rated, rates, shareOf } from '../../../tests/rates'
import { reriroPremiums } from './premiums'

test.each([
  ['individual', insuredFor('SELF', 'MERROW', '25000'), 5, 800],
  ['individual', insuredFor('SELF', 'MERROW', '25000', habits.smokes), 5, 880],
  ['individual', insuredFor('SELF', 'PREMIER', '25000'), 5, 950],
  ['floater', insuredFor('SELF', 'SUPERIOR', '100000', habits.smokes), 20, 825],
  ['floater', insuredFor('SPOU', 'SUPERIOR', '100000', habits.smokes), 20, 660],
] as const)('in an %s policy, %o pays with %d %% off: %d', (kind, card, perc, premium) => {
  expect(shareOf(reriroPremiums, rated({ Premiums: rates(1000) }, perc), kind, card)).toBeCloseTo(premium, 8)
})
