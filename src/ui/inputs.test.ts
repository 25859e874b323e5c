import { expect, test } from 'vitest'
import { capitals, dateGroups, digitGroups, digitsOnly, filtered, lettersOnly } from './inputs'

test.each([
  [lettersOnly, 'Asha  Rao2', 'Asha Rao'],
  [lettersOnly, ' José ', ' Jos '],
  [lettersOnly, '   ', ' '],
  [digitsOnly, '0-41a1', '0411'],
  [capitals, 'abc-de 1234ß.f', 'ABCDE1234F'],
  [digitGroups, '12', '12'],
  [digitGroups, '123', '12-3'],
  [digitGroups, '1234567', '12-3456-7'],
  [digitGroups, '1234567890123456', '12-3456-7890-1234'],
  [digitGroups, '12-', '12'],
])('%o lets through %j as %j', (filter, typed, kept) => {
  expect(filter(typed)).toBe(kept)
})

test.each([
  ['12051990', '12-05-1990'],
  ['12/5/1990', '12-05-1990'],
  ['5-3-1985', '05-03-1985'],
  ['5.', '05-'],
  ['05--', '05-'],
  ['12-05-19907', '12-05-1990'],
  ['/', ''],
])('a date typed as %j reads %j, key by key and pasted', (typed, date) => {
  let text = ''
  for (const key of typed) text = dateGroups(text + key)
  expect([text, dateGroups(typed)]).toEqual([date, date])
})

test('a digit of a date can be deleted and typed anew', () => {
  expect(filtered(dateGroups, '1-05-1990', 1, true)).toEqual(['1-05-1990', 1])
  expect(filtered(dateGroups, '13-05-1990', 2)).toEqual(['13-05-1990', 2])
})

test('the caret stays behind the character just typed', () => {
  expect(filtered(digitGroups, '129-3456', 3)).toEqual(['12-9345-6', 4])
  expect(filtered(digitsOnly, '12a34', 3)).toEqual(['1234', 2])
})
