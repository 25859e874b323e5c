import { expect, test } from 'vitest'
import type { PlanRow } from './master-data'
import { getSumInsuredArray, returnAmountTitle } from './sums'

test.each([
  [500000, '5L', '5 Lakhs', '5L'],
  [250000, '0.025Cr', '0.025Cr', '0.025Cr'],
  [10000000, '1Cr', '1 Crore', '1Cr'],
  [15000000, '1.5Cr', '1.5 Crore', '1.5Cr'],
])('%i is titled %s, %s and %s', (amount, ...titles) => {
  expect(([1, 2, 3] as const).map(type => returnAmountTitle(amount, type))).toEqual(titles)
})

test('lists the sums of the plans on offer', () => {
  const plan = (plancode: string, isquote: boolean, ...sums: number[]) => ({
    plancode,
    title: plancode.toUpperCase(),
    isquote,
    suminsured: sums.map(suminsured => ({ sicode: `si${suminsured}`, suminsured, suminsured_text: null })),
    detavailable: [],
  })
  const withoutSums = { ...plan('c', true), suminsured: null }
  const plans = [plan('a', false, 100000), plan('b', true, 300000, 500000), withoutSums]
  const options = getSumInsuredArray(plans as unknown as PlanRow[])
  expect(options.map(({ planIndex, sicode }) => [planIndex, sicode])).toEqual([
    [1, 'si300000'],
    [1, 'si500000'],
  ])
  expect(options[0]).toMatchObject({ amtTitle: '₹3L', amtTitle2: '₹ 3L', amtSelectedTitle: '3 Lakhs' })
})
