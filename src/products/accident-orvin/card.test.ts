import { expect, test } from 'vitest'
import { type AccidentData, accidentCards, type Term, type Way } from './card'

test.each<[Way, Record<string, string>]>([
  ['FULL', { 1: '4000', 2: '7600', 3: '10800' }],
  ['HalfYearly', { 2: '2060' }],
  // The answer has this instalment under another name: the whole premium must not stand for it.
  ['Monthly', {}],
])('%s: what is due at first', (way, due) => {
  const EMIDetails: Term[] = [
    { Duration: '1', TotalFullPayment: '4,000.00' },
    { Duration: '2', TotalFullPayment: '7,600.00', HalfYearlyEmiPayment: '2,060.00', MonthlyEmi: '350.00' },
    // Without a duration, the place tells it: three years.
    { TotalFullPayment: '10,800.00' },
  ]
  const Root = { Policy: { NewDataSet: { PremiumDeatils: [], EMIDetails } } }
  const data: AccidentData = {
    RefrenceNo: 'R1',
    QuotationID: 'Q1',
    PurchaseResponse: [{ UID: 'U1', Result_pa: { Root } }],
  }
  const cards = accidentCards(data, 'PATI', [], way)
  const found = cards.map(({ ptTitle, CalculatedServiceResp }) => [
    ptTitle,
    CalculatedServiceResp.PremWithServTax,
  ])
  expect(Object.fromEntries(found)).toEqual(due)
})
