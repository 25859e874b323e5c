import { expect, test } from 'vitest'
import { dateText } from '../../core/dates'
import type { Person } from './ages'
import { datesBefore26, datesUpTo55, usualDates } from './dates'

test.each([
  [usualDates, 'SELF', 5, [undefined, '01-02-1900', '23-12-2026']],
  [usualDates, 'SON', 5, ['01-01-2001', '01-02-2001', '23-12-2026']],
  [datesBefore26, 'SON', 5, ['01-01-2001', '24-12-2000', '23-12-2026']],
  [datesUpTo55, 'SELF', 5, [undefined, '23-12-1971', '23-12-2008']],
  [datesUpTo55, 'SON', 5, ['23-12-2008', '23-12-2001', '23-12-2026']],
  [datesUpTo55, 'SON', 25, ['23-12-2008', '23-12-1971', '23-12-2026']],
])('%o of %s for %d lakhs', (dates, code, lakhs, [start, earliest, latest]) => {
  const person = { code, option: { suminsured: lakhs * 1e5 }, now: new Date(2026, 11, 23, 9) } as Person
  const limits = dates(person)
  expect([limits.start, limits.earliest, limits.latest].map(date => date && dateText(date))).toEqual([
    start,
    earliest,
    latest,
  ])
})
