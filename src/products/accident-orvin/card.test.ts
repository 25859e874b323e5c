import { expect, test } from 'vitest'
import { type AccidentData, accidentCards, type Term, type Way } from './card'

test.each<[Way, string[]]>([
  ['FULL', ['4000', '7600']],
  ['HalfYearly', ['2060']],
  // Its member has another name: the whole premium must not stand for an instalment.
  ['Monthly', []],
])('%s: what is due at first', (way, due) => {
  const EMIDetails: Term[] = [
    { Duration: '1', TotalFullPayment: '4,000.00' },
    { Duration: '2', TotalFullPayment: '7,600.00', HalfYearlyEmiPayment: '2,060.00', MonthlyEmi: '350.00' },
    // Nobody can tell for how long this one insures.
    { TotalFullPayment: '10,800.00' },
  ]
  const Root = { Policy: { NewDataSet: { PremiumDeatils: [], EMIDetails } } }
  const data: AccidentData = {
    RefrenceNo: 'R1',
    QuotationID: 'Q1',
    PurchaseResponse: [{ UID: 'U1', Result_pa: { Root } }],
  }
  const cards = accidentCards(data, 'PATI', [], way)
  expect(cards.map(card => card.CalculatedServiceResp.PremWithServTax)).toEqual(due)
})
