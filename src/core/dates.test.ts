import { expect, test } from 'vitest'
import { ageYears, getCorrectAge, invalidDob, isDateValid } from './dates'

const now = new Date(2026, 11, 22, 12)

test('ages count by the calendar or in years of 365 days', () => {
  expect(getCorrectAge('22-12-2008', now)).toBe('18 years')
  expect(getCorrectAge('23-12-2008', now)).toBe('17 years')
  expect(getCorrectAge('31-04-2000', now)).toBe('NaN years')
  expect(getCorrectAge('01-13-2000', now)).toBe('NaN years')
  expect(getCorrectAge('12-05-0090', now)).toBe('NaN years')
  // Four leap days lie between: eighteen comes early.
  expect(ageYears('26-12-2008', now)).toBe(18)
  expect(ageYears('27-12-2008', now)).toBe(17)
  expect(ageYears('', now)).toBeUndefined()
})

test.each([
  ['01-01-1990', '0', false],
  ['26-12-2008', '0', false],
  ['27-12-2008', '1', false],
  ['31-02-1990', '0', false],
  ['23-12-2026', '1', true],
  ['22-12-2026', '1', false],
  ['01-13-1990', '2', true],
  ['32-01-1990', '2', true],
  ['01-01-2027', '2', true],
  ['00-01-1990', '0', true],
  ['01-01', '2', true],
  ['', '2', true],
])('%s is of class %s; no date of birth: %s', (date, dateClass, invalid) => {
  expect(isDateValid(date, now)).toBe(dateClass)
  expect(invalidDob(date, now)).toBe(invalid)
})
