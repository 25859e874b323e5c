import { expect, test } from 'vitest'
import type { App } from '../../app/app'
import type { MemberCard } from '../../core/members'
import { SessionStore } from '../../core/stores'
import type { SumInsuredOption } from '../../core/sums'
import { instalmentRows, optionRow, termRows } from '../../kits/quick-quote/premium'
import { HorOfflineBuyPageResultPage } from './HorOfflineBuyPageResultPage'
import { orvinYearly } from './premiums'

/** Plans share the codes of their sums. */
const PlanType_HOR = ['GOLD', 'DIAMOND'].map((title, i) => ({
  plancode: `P00${i + 1}`,
  title,
  isquote: true,
  suminsured: [sum('s1', 5)],
}))
const Masters = { Loading: { indifloaterload: [{ frequencyCode: 'M', perc: 5 }] } }
const data = { Masters, PlanType_HOR }
const tables = data as unknown as Parameters<typeof termRows>[1]

/** One zone's table; all other families and ages have no rate. */
const zone2 = [
  {
    Plan_Type: 1,
    SumInsured: [
      rates('One Adult/Individual', { '90 Days-17': 50, '31-35': '80', '36-40': 1000 }),
      rates('Two Adults and One Child', { '31-35': 15000, '46-50': 20000 }),
    ],
  },
  { Plan_Type: 2, SumInsured: [rates('One Adult/Individual', { '36-40': 1500 })] },
]
const app = {
  data,
  session: new SessionStore(),
  ofSale: (Memory: new () => object) => new Memory(),
  store: {
    get: (key: string) => (key === 'hor_premium_zone_2' ? '400001,682001' : ''),
    record: (key: string) => (key === 'hor_premium_zone_2_plan' ? zone2 : undefined),
  },
} as unknown as App
const { termRule, series } = new HorOfflineBuyPageResultPage(app, {}).definition

function sum(sicode: string, lakhs: number) {
  return { sicode, suminsured: lakhs * 1e5 }
}
function rates(Member_Type: string, premiums: Record<string, number | string>) {
  const Premium = Object.entries(premiums).map(([AgeLimit, PremiumAmt]) => ({ AgeLimit, PremiumAmt }))
  return { Member_Type, Amt: '500000', Premium }
}
const person = (code: string, band: string, max: number) =>
  ({ code, pincode: '400001', ageText: `${band} years`, max, insuredCode: 's1' }) as MemberCard

test('two persons with policies of their own pay a tenth less, and less again for a long term', () => {
  const yearly = orvinYearly([person('SELF', '31-35', 35), person('SON', '90 Days-17', 17)], app) ?? 0
  expect(yearly).toBe(117)
  expect(termRows(yearly, tables, termRule).map(({ pay, full }) => [pay, full])).toEqual([
    [138, 138],
    [262, 276],
    [373, 414],
  ])
})

test('an instalment is rounded to rupees before tax for one person, but not for a family', () => {
  const yearly = orvinYearly([person('SELF', '36-40', 40)], app) ?? 0
  expect(instalmentRows(yearly, 'M', tables, termRule)[0].pay).toBe(104)
  expect(optionRow(yearly, 2, 'M', tables, termRule)?.pay).toBe(103)
})

test.each([
  ['GOLD', 1000],
  ['DIAMOND', 1500],
])('who is insured alone pays the rate of the own plan: %s', (insuredPlanTypeText, rate) => {
  expect(orvinYearly([{ ...person('SELF', '36-40', 40), insuredPlanTypeText }], app)).toBe(rate)
})

test('a family pays by its oldest member', () => {
  const family = [person('SELF', '31-35', 35), person('SPOU', '46-50', 50), person('SON', '90 Days-17', 17)]
  const gold = { title: 'GOLD', suminsured: 500000 } as SumInsuredOption
  const yearly = orvinYearly(family, app, gold) ?? 0
  expect(optionRow(yearly, 2, 'OT', tables, termRule)).toMatchObject({ pay: 44840, full: 47200 })
  expect(orvinYearly(family.slice(1), app, gold)).toBeUndefined()
})

test.each([
  [[2, 5, 10, 15], 5, [5, 10, 15]],
  [[2, 5, 10, 15], 10, [10, 15, 5]],
  [[2, 5, 10, 15], 15, [15, 10, 5]],
  [[2, 3, 5], 5, [5]],
  [[2, 3, 5], 3, [3, 5, 2]],
])('of %j lakhs, a family that wants %d is shown %j', (lakhs, chosen, shown) => {
  const options = lakhs.map(one => sum(`s${one}`, one) as SumInsuredOption)
  expect(series(options, `s${chosen}`).map(({ sicode }) => sicode)).toEqual(shown.map(one => `s${one}`))
})
