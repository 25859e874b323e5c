import { expect, test } from 'vitest'
import { type EnquiryData, enquiryData } from './answer'
import { floaterCards, individualCards, monthly, oneTime, usualFigures } from './cards'
import type { CardRules } from './definition'

const rules: CardRules = {
  result: { key: 'Result', individualFallback: 'Result_sig' },
  figures: usualFigures,
}

const insured = { Relation: 'SELF', SumInsured: '300000' }
const echo = { BeneficiaryDetails: { Member: insured } }
const familyEcho = { BeneficiaryDetails: { Member: [insured, { Relation: 'SPOU', SumInsured: '300000' }] } }

const entry = (Installment: string, Duration: string, result: object) => ({
  Installment,
  Duration,
  UID: `${Installment[0]}${Duration}`,
  ...result,
})
const priced = (price: string, saving: string, rate: string, InputParameters: object = echo) => ({
  Root: {
    Policy: {
      OutputRes: { PremWithServTax: price, LngTrmDisc: saving, LngTrmDiscRate: rate, FmlyDiscRate: '5' },
      InputParameters,
    },
  },
})
const answer = (...entries: object[]) =>
  ({ RefrenceNo: 'R1', QuotationID: 'Q1', PurchaseResponse: entries }) as EnquiryData

const common = {
  selected: true,
  clickColorChange: false,
  ReferenceNo: 'R1',
  QuotationID: 'Q1',
  Request: echo,
}

test('an individual answer becomes one card a term for each way to pay', () => {
  const stored = answer(
    entry('MONTHLY', '1', { Result: priced('900', '0', '0') }),
    entry('MONTHLY', '2', { Result: priced('1850.75', '0', '0') }),
    entry('FULL', '1', { Result: priced('845.6', '0', '0') }),
    entry('FULL', '2', { Result: null }),
    entry('FULL', '3', { Result: null, Result_sig: priced('1234567.4', '1234.5', '7.5') }),
  )
  const resultOf = (index: number, member = 'Result') =>
    (stored.PurchaseResponse[index][member] as ReturnType<typeof priced>).Root.Policy.OutputRes

  expect(individualCards(stored, oneTime, rules, true)).toEqual([
    {
      ...common,
      ptTitle: '1',
      Installment: 'Full',
      yearAmount: '846',
      discountAmount: '846',
      saveAmount: '0',
      totalDiscount: '',
      showDiscountPerc: true,
      hideInstalmentIndiv: true,
      UID: 'F1',
      CalculatedServiceResp: resultOf(2),
    },
    {
      ...common,
      ptTitle: '3',
      Installment: 'Full',
      yearAmount: '1,235,802',
      discountAmount: '1,234,567',
      saveAmount: '1,234.5',
      totalDiscount: 7.5,
      showDiscountPerc: false,
      hideInstalmentIndiv: false,
      UID: 'F3',
      CalculatedServiceResp: resultOf(4, 'Result_sig'),
    },
  ])
  expect(individualCards(stored, monthly, rules, true)).toEqual([
    {
      ...common,
      ptTitle: '2',
      Installment: 'Monthly',
      installmentTitle: 'monthly',
      discountAmount: '1,850.75',
      installmentLoading: '5',
      UID: 'M2',
      CalculatedServiceResp: resultOf(1),
    },
  ])
})

test('a floater answer becomes one card a term for its sum insured', () => {
  const stored = answer(
    entry('FULL', '1', { Result: { Root: {} }, Result_sig: priced('1', '0', '0') }),
    entry('FULL', '3', { Result: priced('9456.4', '34.5', '7.5', familyEcho) }),
    entry('QUARTERLY', '2', { Result: priced('2500.00', '0', '0', familyEcho) }),
  )
  const floater = {
    ...common,
    Request: familyEcho,
    HideOneYear: false,
    sumInsured: '300000',
    sumInsuredTitle: '3L',
    IndexID: 2,
  }
  expect(floaterCards(stored, 2, rules)).toEqual([
    {
      ...floater,
      DurationYears: '3',
      Installment: 'full',
      showPrice: '9,456.4',
      oldPrice: '9,491',
      disctAmt: '34.5',
      savings: '35',
      disPersec: 12.5,
      hideInstalment: false,
      hideDiscountDiv: false,
      UID: 'F3',
      CalculatedServiceResp: expect.objectContaining({ PremWithServTax: '9456.4' }),
    },
    {
      ...floater,
      DurationYears: '2',
      Installment: 'quarterly',
      showPrice: '2,500',
      oldPrice: '2,500',
      disctAmt: undefined,
      savings: '0',
      disPersec: 5,
      hideInstalment: true,
      hideDiscountDiv: true,
      UID: 'Q2',
      CalculatedServiceResp: expect.objectContaining({ PremWithServTax: '2500.00' }),
    },
  ])
})

test('a term that comes as a number, and a saving that is left out, make the same cards', () => {
  const Policy = { OutputRes: { PremWithServTax: 900 }, InputParameters: familyEcho }
  const PurchaseResponse = [{ ...entry('FULL', '', { Result: { Root: { Policy } } }), Duration: 1 }, null]
  const stored = enquiryData({ ...answer(), PurchaseResponse } as unknown as EnquiryData)
  expect(floaterCards(stored, 0, rules)).toEqual([
    expect.objectContaining({
      DurationYears: '1',
      showPrice: '900',
      oldPrice: '900',
      savings: '0',
      disPersec: 0,
    }),
  ])
})

test('premiums come the shortest term first, and what has no price is no premium', () => {
  const prices = ['2,50,020.00', '0', 'N/A', '1,16,200.55']
  const entries = prices.map((price, i) => entry('FULL', `${4 - i}`, { Result: priced(price, '0', '0') }))
  const cards = individualCards(enquiryData(answer(...entries)), oneTime, rules, true)
  expect(cards.map(({ ptTitle, discountAmount }) => [ptTitle, discountAmount])).toEqual([
    ['1', '116,201'],
    ['4', '250,020'],
  ])
})

test('a product can end its floaters after a year, and finish their cards', () => {
  const stored = answer(entry('MONTHLY', '1', { Result: priced('900', '0', '0') }))
  const own: CardRules = {
    ...rules,
    floaterYears: 1,
    finishCard: card => ({ ...card, sumInsuredTitle: '3 Lakhs' }),
  }
  expect(individualCards(stored, monthly, rules, true)).toEqual([])
  expect(individualCards(stored, monthly, own, true)).toHaveLength(1)
  expect(floaterCards(stored, 0, own)[0].sumInsuredTitle).toBe('3 Lakhs')
})
