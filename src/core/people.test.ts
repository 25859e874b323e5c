import { expect, test } from 'vitest'
import { maritalCodeOf, statusesOf } from './people'

test.each([
  [
    'all',
    statusesOf('Live-In Partner'),
    'Single S, Married M, Live-In Partner L, Divorced D, Widow / Widower W',
  ],
  [
    'a partner spelled otherwise, and two letters',
    statusesOf('Live-in Partner', 'ML'),
    'Single S, Married M, Live-in Partner L, Divorced S, Widow / Widower S',
  ],
  ['no partner', statusesOf(), 'Single S, Married M, Divorced D, Widow / Widower W'],
])('marital statuses: %s', (_, statuses, offered) => {
  expect(statuses.map(({ code }) => `${code} ${maritalCodeOf(code, statuses)}`).join(', ')).toBe(offered)
  expect(maritalCodeOf('', statuses)).toBe('S')
})
