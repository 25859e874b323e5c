import { expect, onTestFinished, test } from 'vitest'
import { appData } from '../../../backend/data/app-data'
import type { App } from '../../app/app'
import { setClock } from '../../core/clock'
import { membersArrayFunction } from '../../core/members'
import type { Bundle } from './bundle'
import { bundleRefusal, onOffer, orvinPlans } from './on-offer'
import { Wish } from './Wish'

const app = { data: appData, store: { record: () => appData.stu_data.Deductibles } } as unknown as App
const base: Bundle['base'] = { ProductType: 'hkl', sum: 500000, plan: 'GOLD' }

/** A proposer born in this year, alone or with a child. */
function persons(year: number, child?: string) {
  setClock(() => new Date(2026, 11, 22))
  onTestFinished(() => setClock(() => new Date()))
  const cards = membersArrayFunction(['SELF', 'SON'].map(code => ({ code, title: code })))
  Object.assign(cards[0], { age: `01-01-${year}`, Height: '170', Weight: '70' })
  Object.assign(cards[1], { age: child })
  return child ? cards : cards.slice(0, 1)
}

/** Why these persons cannot have a bundle. */
const refusalFor = (year: number, bundle: Partial<Bundle>, child?: string) =>
  bundleRefusal(app, persons(year, child), { base, ...bundle })?.toast

test.each([
  [56, 1000000, 300000, false],
  [56, 3000000, 1000000, false],
  [56, 300000, 2000000, false],
  [56, 2500000, 2000000, true],
  [56, 3000000, 1500000, true],
  [55, 300000, 300000, true],
])('at %i, a top-up of %i above %i is on offer: %s', (age, sum, deductible, isOffered) => {
  expect(!refusalFor(2026 - age, { topUp: { variant: 'Vezav', sum, deductible } })).toBe(isOffered)
})

test.each([
  ['a high sum at 50', 1976, { base: { ...base, sum: 1000000 } }, undefined, undefined],
  ['a high sum at 51', 1975, { base: { ...base, sum: 1000000 } }, undefined, /Sum Insured .* above 50/],
  ['61 years', 1965, {}, undefined, /above 60 years/],
  ['accident cover for an infant', 1990, { accident: [] }, '23-12-2023', /from the age of 3/],
  ['accident cover from three on', 1990, { accident: [] }, '22-12-2023', undefined],
])('%s', (_, year, bundle, child, refusal) => {
  const told = refusalFor(year, bundle, child)
  if (refusal) expect(told).toMatch(refusal)
  else expect(told).toBeUndefined()
})

test('older people are offered no plan of which they can have no sum', () => {
  expect([orvinPlans(app, 50), orvinPlans(app, 51)]).toEqual([
    ['GOLD', 'PLATINUM', 'DIAMOND'],
    ['GOLD', 'PLATINUM'],
  ])
})

test.each([
  ['as it is', 1990, '', [1000000, true, 750000, 2500000]],
  ['with lower sums above 50', 1975, '', [300000, true, 300000, 1500000]],
  ['without accident cover beside an infant', 1990, '01-01-2026', [1000000, false, 750000, 2500000]],
])('the same wish is on offer %s', (_, year, child, offered) => {
  const wish = Object.assign(new Wish(), {
    ...{ base: { ...base, sum: 1000000 }, hasAccident: true, hasTopUp: true },
    topUp: { variant: 'Vezav', deductible: 750000, sum: 2500000, beside: 1000000 },
  })
  const { base: health, accident, topUp } = onOffer(app, wish, persons(year, child))
  expect([health.sum, !!accident, topUp?.deductible, topUp?.sum]).toEqual(offered)
})
