import { expect, test } from 'vitest'
import { getBMI, isValidMobile, matchEmail, matchPan, removeSalutationCKYC } from './checks'

test.each([
  [matchEmail, ['a.b+c_d@mail.example.in', 'x@y.technology'], ['a@b', 'a b@c.in', 'a@b.c', '@b.in', 'a@.in']],
  [isValidMobile, ['9876543210', '6000000000'], ['5876543210', '987654321', '98765432101', '98765 4321']],
  [matchPan, ['ABCDE1234F', 'abcde1234f'], ['ABCD1234F', 'ABCDE12345', ' ABCDE1234F']],
])('%o', (check, good, bad) => {
  expect(good.filter(text => !check(text))).toEqual([])
  expect(bad.filter(check)).toEqual([])
})

test('the body-mass index keeps two decimals', () => {
  expect(getBMI('170.18', '70')).toBe('24.17')
})

test.each([
  ['MR RAVI KUMAR', 'RAVI KUMAR'],
  ['Mrs. Asha Rao', 'Asha Rao'],
  ['Drupad Mishra', 'Drupad Mishra'],
  ['Mr', 'Mr'],
])('%s is shown as %s', (registered, name) => {
  expect(removeSalutationCKYC(registered)).toBe(name)
})
