import { expect, test } from 'vitest'
import { ageYears, getCorrectAge, invalidDob, isDateValid } from './dates'

const now = new Date(2026, 11, 22, 12)

test('ages count by the calendar', () => {
  expect(getCorrectAge('22-12-2008', now)).toBe('18 years')
  expect(getCorrectAge('23-12-2008', now)).toBe('17 years')
  expect(getCorrectAge('31-04-2000', now)).toBe('NaN years')
  expect(getCorrectAge('12-05-0090', now)).toBe('NaN years')
  expect(ageYears('', now)).toBeUndefined()
})

test.each([
  ['01-01-1990', '0', false],
  ['22-12-2008', '0', false],
  ['23-12-2008', '1', false],
  ['22-12-2026', '1', false],
  ['23-12-2026', '2', true],
  ['29-02-2000', '0', false],
  ['31-02-1990', '2', true],
  ['00-01-1990', '2', true],
  ['00-00-2000', '2', true],
  ['01-13-1990', '2', true],
  ['32-01-1990', '2', true],
  ['01-01-0199', '2', true],
  ['01-01', '2', true],
  ['', '2', true],
])('%s is of class %s; no date of birth: %s', (date, dateClass, invalid) => {
  expect(isDateValid(date, now)).toBe(dateClass)
  expect(invalidDob(date, now)).toBe(invalid)
})
