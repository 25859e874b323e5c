import { expect, test } from 'vitest'
import { seriesOptions } from './series'

const options = (codes: string) => [...codes].map(sicode => ({ sicode }))

test.each([
  ['abcde', 'a', 'abc'],
  ['abcde', 'b', 'bcd'],
  ['abcde', 'd', 'cde'],
  ['abcde', 'e', 'cde'],
  ['abcde', '?', 'abc'],
  ['ab', 'b', 'ab'],
])('of %s with %s chosen, a floater is priced for %s', (plan, chosen, priced) => {
  expect(seriesOptions(options(plan), chosen, 'window')).toEqual(options(priced))
  expect(seriesOptions(options(plan), chosen, 'plan')).toEqual(options(plan))
})
