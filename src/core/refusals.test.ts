import { expect, test } from 'vitest'
import { refusalOf } from './refusals'

test('of several faults the first is told, and only what is empty is marked with it', () => {
  const form = { name: 'Asha', pincode: '4000', city: '', mobile: '' }
  const refusal = refusalOf(
    [
      [form.name === '', 'No name', 'name'],
      [form.city === '', 'No city', 'city'],
      [form.pincode.length < 6, 'Wrong pincode', 'pincode'],
      [true, 'Nobody is insured'],
      [form.mobile === '', 'No number', 'mobile'],
    ],
    form,
  )
  expect(refusal).toEqual({ toast: 'No city', field: 'city', others: ['mobile'] })
  expect(refusalOf([[false, 'No name', 'name']], form)).toBeUndefined()
})
