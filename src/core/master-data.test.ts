import { expect, test } from 'vitest'
import { asAgreed, withLists } from './master-data'

test('what is no instalment is the whole payment, under any code', () => {
  const rows = ['FP', 'M', 'HY'].map(frequencyCode => ({ frequencyCode }))
  expect(asAgreed(rows).map(({ frequencyCode }) => frequencyCode)).toEqual(['OT', 'M', 'HY'])
})

test('codes that come as numbers, and figures that come as text, are read as agreed', () => {
  const tables = {
    Age: [{ ageCode: 7, min: '0' }],
    PA_Occupation: [{ category: 3 }],
    Rates: [{ agecode: 7, sicode: 'si1', rate: '2,417.5' }],
  }
  expect(asAgreed<object>(tables)).toEqual({
    Age: [{ ageCode: '7', min: 0 }],
    PA_Occupation: [{ category: '3' }],
    Rates: [{ agecode: '7', sicode: 'si1', rate: 2417.5 }],
  })
})

test.each([
  [true, true],
  ['True', true],
  ['Y', true],
  [1, true],
  ['false', false],
  ['N', false],
  ['0', false],
  ['', false],
])('a plan whose flag is %j is on offer: %s', (isquote, isOffered) => {
  expect(asAgreed<object>([{ isquote }])).toEqual([{ isquote: isOffered }])
})

test('the only row of a list stands in a list, however it came', () => {
  const plan = { title: '', suminsured: { sicode: 's', suminsured: 5 } }
  const Masters = { PlanType: plan, Members: '', Age: null, Loading: { smokingload: { perc: 5 } } }
  expect(withLists<object>({ Masters, Premiums: null })).toStrictEqual({
    Masters: {
      PlanType: [{ title: '', suminsured: [{ sicode: 's', suminsured: 5 }] }],
      Loading: { smokingload: [{ perc: 5 }] },
    },
  })
})
