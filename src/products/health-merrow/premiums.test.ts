import { expect, test } from 'vitest'
import type { App } from '../../app/app'
import type { MemberCard } from '../../core/members'
import type { SumInsuredOption } from '../../core/sums'
import { optionRow, termRows } from '../../kits/quick-quote/premium'
import type { Tables } from '../../kits/quick-quote/terms'
import { merrowYearly } from './premiums'

const sicode = 'si002'
const tables = {
  Masters: { Suminsured_MRW: [{ sicode, Consumables: 99.5 }] },
  Premiums_MRW: [
    { agecode: 'elder', sicode, rate: 812.6 },
    { agecode: 'younger', sicode, rate: 640.4 },
  ],
}
const Discount = {
  flyfloaterdisc: [{ agecode: 'younger', perc: 10 }],
  indifloaterdisc: [{ perc: 5 }],
  longtermdisc: [
    { ptcode: '1', perc: 0 },
    { ptcode: '2', perc: 7.5 },
    { ptcode: '3', perc: 12.5 },
  ],
}
const data = { Masters: { Discount } } as unknown as Tables
const insurer = (consumable: boolean) =>
  ({ data, ofSale: () => ({ consumable }), store: { record: () => tables } }) as unknown as App
const couple = [
  { code: 'SELF', age: 'elder', smoking: true, insuredCode: sicode },
  { code: 'SPOU', age: 'younger', smoking: false, insuredCode: sicode },
] as MemberCard[]

test.each([
  ['individual', true, [2055, 3801, 5424]],
  ['individual', false, [1809, 3347, 4776]],
  ['floater', true, [1970, 3644, 5170]],
  ['floater', false, [1735, 3209, 4554]],
] as const)('a couple’s %s policy, consumables covered: %s', (kind, consumable, premiums) => {
  const option = kind === 'floater' ? ({ sicode } as SumInsuredOption) : undefined
  const yearly = merrowYearly(couple, insurer(consumable), option) ?? Number.NaN
  const rows = option ? [1, 2, 3].map(years => optionRow(yearly, years, 'OT', data)) : termRows(yearly, data)
  expect(rows.map(row => row?.pay)).toEqual(premiums)
})

test('smoking and tobacco are loaded once', () => {
  const yearly = (habits: Partial<MemberCard>) => merrowYearly([{ ...couple[0], ...habits }], insurer(false))
  expect(yearly({ tobbacco: 'Y' })).toBe(yearly({}))
  expect(yearly({ smoking: false, tobbacco: 'Y' })).toBe(yearly({}))
})
