import { expect, test } from 'vitest'
import { PremiumChoice } from './PremiumChoice'

test.each([
  ['3', ['1', '2', '3'], '3'],
  ['3', ['1', '2'], '2'],
  ['1', ['2', '3'], '2'],
  ['', ['1', '2'], '1'],
])('who has chosen "%s" years among %j is shown %s', (years, terms, shown) => {
  const choice = new PremiumChoice()
  choice.years = years
  expect(choice.yearsAmong(terms)).toBe(shown)
})
