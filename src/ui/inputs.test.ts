import { expect, test } from 'vitest'
import { capitals, digitGroups, digitsOnly, filtered, lettersOnly } from './inputs'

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

test('the caret stays behind the character just typed', () => {
  expect(filtered(digitGroups, '129-3456', 3)).toEqual(['12-9345-6', 4])
  expect(filtered(digitsOnly, '12a34', 3)).toEqual(['1234', 2])
})
