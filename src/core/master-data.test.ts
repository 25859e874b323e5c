import { expect, test } from 'vitest'
import { asAgreed } from './master-data'

test('codes that come as numbers, and figures that come as text, are read as agreed', () => {
  const tables = { Age: [{ ageCode: 7, min: '0' }], Rates: [{ agecode: 7, sicode: 'si1', rate: '2,417.5' }] }
  expect(asAgreed<object>(tables)).toEqual({
    Age: [{ ageCode: '7', min: 0 }],
    Rates: [{ agecode: '7', sicode: 'si1', rate: 2417.5 }],
  })
})
