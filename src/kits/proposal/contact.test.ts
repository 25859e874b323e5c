import { expect, test } from 'vitest'
import { contactRefusal, tidyContact } from './contact'

test.each([
  [' ', 'a@b.in', '9876543210', 'name', 'Please enter proposer name'],
  ['Asha', ' ', '', 'email', 'Please enter email id'],
  ['Asha', 'a@b', '', 'email', 'Please enter valid email id'],
  ['Asha', 'a@b.in', '', 'mobile', 'Please enter mobile number'],
  ['Asha', 'a@b.in', '98765', 'mobile', 'Please enter 10 digit mobile number'],
  ['Asha', 'a@b.in', '5876543210', 'mobile', 'Please enter valid mobile no'],
])('of "%s", "%s", "%s" the %s is asked again', (name, email, mobile, field, toast) => {
  expect(contactRefusal(tidyContact({ name, email, mobile }))).toMatchObject({ field, toast })
})

test('blanks around and between are no problem', () => {
  const contact = tidyContact({ name: ' Asha   Rao ', email: ' a@b.in ', mobile: '9876543210 ' })
  expect(contact).toEqual({ name: 'Asha Rao', email: 'a@b.in', mobile: '9876543210' })
  expect(contactRefusal(contact)).toBeUndefined()
})
