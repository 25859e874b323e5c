import { expect, test } from 'vitest'
import { offerOf } from '../../kits/quoting/offer'
import { accidentCards, type Term, type Way } from './card'
import { summary } from './summary'

const term: Term = {
  Duration: '2',
  FamilyDiscountAmt: '50',
  EmployeeDiscountAmt: '22.5',
  LongTermDiscountAmount: '45',
}

test.each<[Way, object]>([
  ['FULL', { longTerm: 45, net: 855, loaded: 855, instalments: 1 }],
  ['Monthly', { longTerm: 0, net: 900, loaded: 945, instalments: 24 }],
  ['Quarterly', { net: 900, loaded: 936, instalments: 8 }],
  ['HalfYearly', { net: 900, loaded: 927, instalments: 4 }],
])('a couple pays for two years by %s', (way, expected) => {
  expect(summary(term, way, [350, 150], false)).toMatchObject({
    total: 500,
    yearly: 450,
    termPremium: 900,
    ...expected,
  })
})

test('an employee has a discount too', () => {
  const three: Term = {
    Duration: 3,
    FamilyDiscountAmt: 111.24,
    EmployeeDiscountAmt: 50.06,
    LongTermDiscountAmount: 285.32,
  }
  const sums = summary(three, 'FULL', [700, 412.35], true)
  expect(sums).toMatchObject({ total: 1112.35, yearly: 951.05, termPremium: 2853.15, net: 2567.83 })
})

test('somebody alone has no family discount, whatever the term says', () => {
  expect(summary(term, 'FULL', [500], false).yearly).toBe(500)
})

test('the price before the long-term discount is that of so many single years', () => {
  const EMIDetails = [290.5, 560, 800].map((TotalFullPayment, i) => ({ Duration: i + 1, TotalFullPayment }))
  const Result_pa = { Root: { Policy: { NewDataSet: { PremiumDeatils: [], EMIDetails } } } }
  const data = { RefrenceNo: 'R1', QuotationID: 'Q1', PurchaseResponse: [{ UID: 'U1', Result_pa }] }
  const offers = accidentCards(data, 'PATI', [], 'FULL').map(offerOf)
  expect(offers.map(({ price, oldPrice }) => [price, oldPrice])).toEqual([
    [291, undefined],
    [560, 581],
    [800, 872],
  ])
})
