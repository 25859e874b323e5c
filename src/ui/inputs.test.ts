import { expect, test } from 'vitest'
import {
  amountGroups,
  capitals,
  dateGroups,
  decimal,
  digitGroups,
  digitsOnly,
  filtered,
  lettersOnly,
  mobileNumber,
} from './inputs'

test.each([
  [lettersOnly, 'Asha  Rao2', 'Asha Rao'],
  [lettersOnly, ' José ', ' Jos '],
  [lettersOnly, '   ', ' '],
  [lettersOnly, 'Asha\u00a0Rao', 'Asha Rao'],
  [digitsOnly, '0-41a1', '0411'],
  [capitals, 'abc-de 1234ß.f', 'ABCDE1234F'],
  [digitGroups, '12', '12'],
  [digitGroups, '123', '12-3'],
  [digitGroups, '1234567', '12-3456-7'],
  [digitGroups, '1234567890123456', '12-3456-7890-1234'],
  [digitGroups, '12-', '12'],
  [decimal, '6.5 kg', '6.5'],
  [amountGroups, '₹ 8,00,000.50', '8,00,000.50'],
  [amountGroups, 'Rs. 0800000/-', '8,00,000'],
  [amountGroups, '', ''],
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
  ['1q2051990', '12-05-1990'],
  ['/', ''],
])('a date typed as %j reads %j, key by key and pasted', (typed, date) => {
  let text = ''
  for (const key of typed) text = dateGroups(text + key)
  expect([text, dateGroups(typed)]).toEqual([date, date])
})

test('a digit can be deleted and typed anew', () => {
  expect(filtered(dateGroups, '1-05-1990', 1, '18-05-1990')).toEqual(['1-05-1990', 1])
  expect(filtered(dateGroups, '13-05-1990', 2)).toEqual(['13-05-1990', 2])
  expect(filtered(amountGroups, ',00,000', 0, '5,00,000')).toEqual(['00,000', 0])
  expect(filtered(amountGroups, '600,000', 1)).toEqual(['6,00,000', 1])
  expect(filtered(mobileNumber, '012345678', 0, '9012345678')).toEqual(['012345678', 0])
  expect(filtered(mobileNumber, '8012345678', 1)).toEqual(['8012345678', 1])
})

test.each([
  ['18', '20', '20-05-1985'],
  ['05', '12', '18-12-1985'],
  ['18-05', '2012', '20-12-1985'],
])('%s of 18-05-1985 typed anew as %s makes %s', (old, keys, date) => {
  let text = '18-05-1985'
  let caret = text.indexOf(old)
  let end = caret + old.length
  for (const key of keys) {
    const earlier = text.slice(0, caret) + text.slice(end)
    const typed = earlier.slice(0, caret) + key + earlier.slice(caret)
    ;[text, caret] = filtered(dateGroups, typed, caret + 1, earlier)
    end = caret
  }
  expect(text).toBe(date)
})

test.each([
  ['a forgotten digit', '10-51-990', '120-51-990', '12-05-1990'],
  ['a month by its separator', '12-7-1990', '12-7--1990', '12-07-1990'],
])('%s is put into a date', (_, earlier, typed, date) => {
  expect(filtered(dateGroups, typed, earlier.startsWith('10') ? 2 : 5, earlier)[0]).toBe(date)
})

test.each([
  [amountGroups, '1,50,000.00', '13,50,000.00', 2],
  [lettersOnly, 'Asharao ', 'Asha rao ', 5],
])('%o lets something into the midst, whatever stands at the end', (filter, earlier, text, caret) => {
  expect(filtered(filter, text, caret, earlier)).toEqual([text, caret])
})

test('a full field takes another word in place of one, with the blank that comes with it', () => {
  expect(filtered(capitals, 'MH01AS1235 ', 11, 'MH01AS1234')).toEqual(['MH01AS1235', 10])
})

test('the caret stays behind the character just typed', () => {
  expect(filtered(digitGroups, '129-3456', 3)).toEqual(['12-9345-6', 4])
  expect(filtered(digitsOnly, '12a34', 3)).toEqual(['1234', 2])
  expect(filtered(amountGroups, '90,0700', 5)).toEqual(['9,00,700', 6])
})

test.each([
  ['+91 98765 43210', '9876543210'],
  ['919876543210', '9876543210'],
  ['+91 098765 43210', '9876543210'],
  ['0098765-43210', '9876543210'],
  ['+91 91987 65432', '9198765432'],
  ['9198765432', '9198765432'],
  ['98765432109', '9876543210'],
])('a mobile number entered as %j is %j, key by key and pasted', (entered, number) => {
  let text = ''
  for (const key of entered) [text] = filtered(mobileNumber, text + key, text.length + 1, text)
  expect([text, mobileNumber(entered)]).toEqual([number, number])
})

test.each([
  [mobileNumber, '9876543210'],
  [dateGroups, '12-05-1990'],
])('a full field refuses what is typed into its middle', (filter, earlier) => {
  const text = `${earlier.slice(0, 1)}3${earlier.slice(1)}`
  expect(filtered(filter, text, 2, earlier)).toEqual([earlier, 1])
})
