import { expect, test } from 'vitest'
import { offerOf } from '../../kits/quoting/offer'
import { renewed, type WexorEntry, wexorCard } from './card'
import { breakUp, quickPremiums } from './premiums'

type Amounts = Partial<Record<'NetPremium' | 'TaxPremium' | 'TotalPremium' | 'KeralaCess', string | number>>

const entry = (Duration: string | number, amounts: Amounts, isEmployee = false) =>
  ({
    Installment: 'FULL',
    Duration,
    UID: `U${Duration}`,
    Result_wexor: {
      Root: {
        Policy: {
          Parameters: {
            Duration,
            BeneficiaryDetails: { Member: [{ Relation: 'SON2', InsuredDob: '12/03/2015 00:00:00' }] },
            IsCmEmployee: isEmployee ? 'True' : 'False',
            ...amounts,
          },
        },
      },
    },
  }) as unknown as WexorEntry
const cardOf = (...of: Parameters<typeof entry>) =>
  wexorCard({ QuotationID: 'Q1', ReferenceNo: 'R1' }, entry(...of))

test.each([
  ['one person', [10000], ['300', '569 (599)', '832 (899)']],
  ['a couple with a son', [25000, 25000, 10000], ['1388', '2637 (2775)', '3851 (4163)']],
])('%s without a network', (_, sums, shown) => {
  const premiums = quickPremiums(sums.map(suminsured => ({ relation: 'SELF', suminsured })))
  expect(premiums.map(({ pay, full }) => (full === pay ? `${pay}` : `${pay} (${full})`))).toEqual(shown)
})

test('the back end tells no price before the discount: it follows from the rounded one', () => {
  const cards = [
    cardOf('1', { NetPremium: 1176, TotalPremium: 1388 }),
    cardOf(2, { NetPremium: '2234.4', TotalPremium: '2636.6' }),
    cardOf('3', { NetPremium: '3263.4', TotalPremium: '3850.81' }),
  ]
  expect(cards.map(offerOf)).toMatchObject([
    { title: '1 Year', price: 1388, saving: 0 },
    { title: '2 Years', price: 2637, oldPrice: 2769 },
    { title: '3 Years', price: 3851, oldPrice: 4140 },
  ])
  expect(cards.map(card => breakUp(card, cards).discountedValue)).toEqual([0, 118, 265])
})

test('an employee’s discounts go by the premium of one year', () => {
  const cards = [170, 323, 471.75].map((NetPremium, i) =>
    cardOf(i + 1, { NetPremium, TaxPremium: 30.6 }, true),
  )
  expect(cards.map(card => breakUp(card, cards))).toMatchObject([
    { nettotalpremium: 200, directDiscount: 30, discountedValue: 0, gstPremium: 31 },
    { nettotalpremium: 400, directDiscount: 60, discountedValue: 17 },
    { nettotalpremium: 600, directDiscount: 90, discountedValue: 38 },
  ])
})

test('priced again, a premium takes over its amounts and nothing else', () => {
  const card = cardOf('1', { NetPremium: 1176, TotalPremium: '1387.68' })
  const again = entry(1, { TotalPremium: '1401.56', KeralaCess: '13.88' })
  again.UID = 'U9'
  again.Result_wexor.Root.Policy.Parameters.BeneficiaryDetails.Member = []
  const other = { ...entry(1, { TotalPremium: 1 }), Installment: 'MONTHLY' }
  const after = renewed(card, [again, other])
  expect(after.CalculatedServiceResp).toEqual({
    PremWithServTax: 1402,
    PreviousAmount: 1387.68,
    KeralaCess: '13.88',
  })
  expect(after.entry).toMatchObject({
    UID: 'U9',
    Result_wexor: { Root: { Policy: { Parameters: { NetPremium: 1176, TotalPremium: '1401.56' } } } },
  })
  expect(after.Request.BeneficiaryDetails.Member).toMatchObject({ Relation: 'SON2', InsuredDob: '' })
  expect(renewed(card, [other])).toBe(card)
})
