import { expect, test } from 'vitest'
import { ageYears, getCorrectAge, invalidDob, isDateValid, isMinor, maskDate } from './dates'

const now = new Date(2026, 11, 22, 12)

test('ages count by the calendar or in years of 365 days', () => {
  expect(getCorrectAge('22-12-2008', now)).toBe('18 years')
  expect(getCorrectAge('23-12-2008', now)).toBe('17 years')
  expect(getCorrectAge('31-04-2000', now)).toBe('NaN years')
  // Four leap days lie between: eighteen comes early.
  expect(ageYears('26-12-2008', now)).toBe(18)
  expect(ageYears('27-12-2008', now)).toBe(17)
  expect(ageYears('', now)).toBeUndefined()
  expect(isMinor(undefined, now)).toBe(false)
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

/** What stands in the field after these keys; a soft keyboard names none of them. */
function typed(keys: string[], named = true) {
  let text = ''
  for (const key of keys) {
    const next = key === 'Backspace' ? text.slice(0, -1) : text + key
    text = maskDate(next, text, named ? key : 'Unidentified')
  }
  return text
}

test.each([
  ['05111984', '05-11-1984'],
  ['05', '05-'],
  ['05x1', '05-1'],
  ['0511-', ''],
])('typing %s gives %s', (keys, text) => {
  expect(typed([...keys])).toBe(text)
})

test('a dash that was erased comes back with the next digit', () => {
  expect(typed(['0', '5', 'Backspace'])).toBe('05')
  expect(typed(['0', '5', 'Backspace', '1', '1'], false)).toBe('05-11-')
  expect(maskDate('0511', '', 'Unidentified')).toBe('05-11-')
})
