import { expect, test } from 'vitest'
import type { App } from '../../app/app'
import type { MemberCard } from '../../core/members'
import { SessionStore } from '../../core/stores'
import type { SumInsuredOption } from '../../core/sums'
import { optionRow, termRows } from '../../kits/quick-quote/premium'
import type { Tables } from '../../kits/quick-quote/terms'
import { zadidoYearly } from './premiums'
import { QuickQuoteNerelResultPage } from './QuickQuoteNerelResultPage'

const tables = {
  Masters: {
    PlanType_HNR: [{ plancode: 'P1', suminsured: [{ sicode: 'five', suminsured: 500000 }] }],
    Age_HNR: [{ min: 26, max: 30, floaterDis: 12 }],
  },
  TBL_PREMIUMS_AGEWISEMALE_HNR: [{ agecode: 'a', sicode: 'five', rate: 12003 }],
  PREMIUMS_AGEWISEFEMALE_HNR: [{ agecode: 'a', sicode: 'five', rate: 10001 }],
  TBL_PREMIUMS_CRITICALCARE_HNR: [{ agecode: 'a', sicode: 'five', plancode: 'P1', rate: 1200 }],
}
const Masters = (two: number, three: number) => ({
  Discount: {
    indifloaterdisc: [{ perc: 10 }],
    longtermdisc: [
      { ptcode: '1', perc: 0 },
      { ptcode: '2', perc: two },
      { ptcode: '3', perc: three },
    ],
  },
})
const data = { Masters: Masters(7.5, 7.5) } as unknown as Tables
const app = {
  data,
  session: new SessionStore(),
  ofSale: () => ({ coPay: 20 }),
  store: { record: () => tables },
} as unknown as App
const member = (more: object) =>
  ({
    age: 'a',
    min: 26,
    insuredCode: 'five',
    insuredPlanTypeCode: 'P1',
    tobbacco: 'N',
    smoking: 'N',
    ...more,
  }) as MemberCard
const couple = [
  member({ code: 'SELF', Gender: 'F', smoking: 'Y', CriticalCare: '500000', AccidentCare: '500000' }),
  member({ code: 'SPOU', Gender: 'M', CriticalCare: '0', AccidentCare: '0' }),
]
const { termRule } = new QuickQuoteNerelResultPage(app, {}).definition

test('an individual policy loads and discounts the covers too, and rounds each term before tax', () => {
  const yearly = zadidoYearly(couple, app) ?? 0
  expect(termRows(yearly, data, termRule).map(({ pay }) => pay)).toEqual([24027, 44451, 67036])
})

test('in a family the covers cost everybody the same', () => {
  const option = { sicode: 'five', plancode: 'P1', suminsured: 500000 } as SumInsuredOption
  const yearly = zadidoYearly(couple, app, option) ?? 0
  expect(optionRow(yearly, 1, 'OT', data, termRule)?.pay).toBe(24845)
})

test.each([
  ['smokes', { smoking: 'Y' }, 5],
  ['smokes and chews', { smoking: 'Y', tobbacco: 'Y' }, 10],
  ['has neither habit, but critical illness', { CriticalCare: '500000' }, 0],
  ['has one habit and critical illness', { tobbacco: 'Y', CriticalCare: '500000' }, 15],
])('who %s is loaded with %o: %d per cent', (_, habits, percent) => {
  const base = Math.round(10001 * 0.85) + ('CriticalCare' in habits ? 1200 : 0)
  const yearly = zadidoYearly([member({ code: 'SELF', Gender: 'F', ...habits })], app)
  expect(yearly).toBeCloseTo(base * (1 + percent / 100), 6)
})
