import { expect, test } from 'vitest'
import type { App } from '../../app/app'
import type { MemberCard } from '../../core/members'
import { SessionStore } from '../../core/stores'
import type { SumInsuredOption } from '../../core/sums'
import { instalmentRows, optionRow, termRows } from '../../kits/quick-quote/premium'
import { HrwBuyPageResultOfflinePage } from './HrwBuyPageResultOfflinePage'
import { rellowYearly } from './premiums'

const Masters = {
  Loading: {
    indifloaterload: [
      { frequencyCode: 'M', perc: 5 },
      { frequencyCode: 'HY', perc: 3 },
    ],
  },
  Discount: {
    longtermdisc: [{ ptcode: '1', perc: 0 }],
    indifloaterdisc: [{ perc: 5 }],
    flyfloaterdisc: [
      { agecode: 'a2', perc: 40 },
      { agecode: 'a3', perc: 50 },
    ],
  },
}
const Suminsured_HRW = [5, 7.5, 10, 15, 20].map((lakhs, i) => ({ sicode: `s${i}`, suminsured: lakhs * 1e5 }))
const rates = [10000, 8000, 4000].flatMap((rate, i) =>
  Suminsured_HRW.map(({ sicode }) => ({ agecode: `a${i + 1}`, sicode, rate })),
)
const choice = { selectedPlan: '2X', optSubLimitToggle: true }
const data = { Masters }
const app = {
  data,
  ofSale: () => choice,
  session: new SessionStore(),
  store: { record: () => ({ Suminsured_HRW, Premiums_HRW_1X: [], Premiums_HRW_2X: rates }) },
} as unknown as App
const tables = data as unknown as Parameters<typeof termRows>[1]
const { termRule, series } = new HrwBuyPageResultOfflinePage(app, {}).definition

const member = (more: object) => ({ insuredCode: 's0', smoking: true, ...more }) as MemberCard
const self = { code: 'SELF', age: 'a1' }

test('each person of an individual policy chooses whether to have the optional sub-limit', () => {
  const PolicyType = 'KRI'
  const couple = [member({ ...self, PolicyType, optSubLimitToggle: true }), member({ age: 'a2', PolicyType })]
  const yearly = rellowYearly(couple, app) ?? 0
  expect(yearly).toBe(16625)
  expect(termRows(yearly, tables, termRule).map(({ pay }) => pay)).toEqual([19618])
  expect(instalmentRows(yearly, 'M', tables, termRule).map(({ pay }) => pay)).toEqual([1717])
})

test('a family that has chosen it pays less for everybody', () => {
  const family = [self, { age: 'a2' }, { age: 'a3' }].map(one => member({ ...one, PolicyType: 'KRF' }))
  const yearly = rellowYearly(family, app, { sicode: 's3', suminsured: 1500000 } as SumInsuredOption) ?? 0
  expect(optionRow(yearly, 1, 'OT', tables, termRule)?.pay).toBe(18833)
  expect(optionRow(yearly, 1, 'HY', tables, termRule)?.pay).toBe(9699)
})

test.each([
  ['s2', ['Select Plan', 'Base Sub Limit', 'Optional sub-limit']],
  ['s3', ['Select Plan', 'Base Sub Limit']],
])('a quick quote for %s has the choices %j', (insuredCode, labels) => {
  app.session.sale.members = [member({ ...self, PolicyType: 'KRF', insuredCode, detailsSaved: true })]
  const page = new HrwBuyPageResultOfflinePage(app, {})
  expect(page.controls.map(({ label }) => label)).toEqual(labels)
})

test.each([
  ['s1', ['s0', 's1', 's2']],
  ['s3', ['s3', 's4']],
])('beside %s are shown %j', (chosen, shown) => {
  expect(series(Suminsured_HRW as SumInsuredOption[], chosen).map(({ sicode }) => sicode)).toEqual(shown)
})
