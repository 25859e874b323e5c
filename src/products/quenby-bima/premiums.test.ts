import { expect, test } from 'vitest'
import type { App } from '../../app/app'
import type { MemberCard } from '../../core/members'
import { SessionStore } from '../../core/stores'
import type { SumInsuredOption } from '../../core/sums'
import { instalmentRows, optionRow, termRows } from '../../kits/quick-quote/premium'
import { quenbyYearly } from './premiums'
import { QbOfflineBuyPageResultPage } from './QbOfflineBuyPageResultPage'

const table = (...rates: number[]) => ({
  SumInsured: [
    { Amtqb: '500000', Premium: rates.map((PremiumAmt, i) => ({ AgeLimit: `band ${i}`, PremiumAmt })) },
  ],
})
const Masters = {
  Loading: { smokingload: [{ perc: 10 }], indifloaterload: [{ frequencyCode: 'M', perc: 5 }] },
  Discount: {
    longtermdisc: [
      { ptcode: '1', perc: 0 },
      { ptcode: '2', perc: 7 },
    ],
  },
}
const data = {
  Masters,
  Age_QB: [0, 1, 2].map(i => ({ AgeCode: `a${i}`, ageTitle: `band ${i}` })),
  Suminsured_QB: [{ sicode: 's', suminsured: 500000 }],
  Members_QB_Offline: [table(10128, 18007, 15005), table(0, 30002, 1)],
}
const app = { data, ofSale: () => ({ coPaymentVal: 'Y' }), session: new SessionStore() } as unknown as App
const tables = data as unknown as Parameters<typeof termRows>[1]
const { termRule, series } = new QbOfflineBuyPageResultPage(app, {}).definition
const person = (age: string, min: number, smoking: boolean) =>
  ({ age, min, smoking, insuredCode: 's' }) as MemberCard

test('somebody alone pays by whole rupees before tax', () => {
  const yearly = quenbyYearly([person('a0', 60, false)], app) ?? 0
  expect(termRows(yearly, tables, termRule).map(({ pay }) => pay)).toEqual([14341, 27249])
  expect(instalmentRows(yearly, 'M', tables, termRule)[0].pay).toBe(1254)
})

test("a couple pays by the elder's age, and for the habits of each", () => {
  const couple = [person('a1', 70, true), person('a2', 66, true)]
  const option = { sicode: 's', suminsured: 500000 } as SumInsuredOption
  const yearly = quenbyYearly(couple, app, option) ?? 0
  const pay = (years: number, way: 'OT' | 'M') => optionRow(yearly, years, way, tables, termRule)?.pay
  expect([pay(1, 'OT'), pay(2, 'OT'), pay(2, 'M')]).toEqual([47158, 89600, 4126])
})

test.each(['123', '234', '342', '432'])('sums are shown in the order %s', order => {
  const options = ['1', '2', '3', '4'].map(sicode => ({ sicode }) as SumInsuredOption)
  expect(series(options, order[0]).map(({ sicode }) => sicode)).toEqual([...order])
})
