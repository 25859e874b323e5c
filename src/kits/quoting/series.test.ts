import { expect, test } from 'vitest'
import type { SumInsuredOption } from '../../core/sums'
import { threeFromChosen } from './series'

const options = (codes: string) => [...codes].map(sicode => ({ sicode }) as SumInsuredOption)

test.each([
  ['abcde', 'a', 'abc'],
  ['abcde', 'b', 'bcd'],
  ['abcde', 'd', 'cde'],
  ['abcde', 'e', 'cde'],
  ['abcde', '?', 'abc'],
  ['ab', 'b', 'ab'],
])('of %s with %s chosen, a floater is priced for %s', (plan, chosen, priced) => {
  expect(threeFromChosen(options(plan), chosen)).toEqual(options(priced))
})
