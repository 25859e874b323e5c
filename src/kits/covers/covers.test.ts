import { expect, test } from 'vitest'
import {
  asChosen,
  type Cover,
  type CoverCode,
  coverLists,
  coversFrom,
  step,
  sumsOf,
  take,
  tooSmall,
} from './covers'

const cover = (code: CoverCode, amount: number, most: number): Cover => ({
  code,
  amount,
  most,
  taken: amount > 0,
  premium: 0,
})

test.each<[string, CoverCode, number, number, 1 | -1, number | string]>([
  ['a step up', 'AD', 500000, 3000000, 1, 510000],
  ['a step that would pass the limit', 'HC', 0, 1500, 1, 1500],
  ['a step at the limit', 'HC', 1500, 1500, 1, 'You can not select above Rs 1500'],
  ['a step down', 'TT', 20000, 600000, -1, 10000],
  ['a step to below the lowest', 'AD', 55000, 3000000, -1, 50000],
  ['a step at the lowest', 'TT', 10000, 600000, -1, 'You can not select below Rs 10000'],
  ['nothing less than nothing', 'BB', 0, 10000, -1, 'You can not select below Rs 0'],
])('%s', (_, code, amount, most, by, expected) => {
  const changed = cover(code, amount, most)
  expect(step(changed, by) ?? changed.amount).toBe(expected)
})

test.each<[CoverCode, number, number]>([
  ['PP', 3000000, 3000000],
  ['HC', 2000, 2000],
  ['LP', 20000, 10000],
  ['AS', 100000, 10000],
  ['AM', 25000, 25000],
])('%s of at most %d begins with %d', (code, most, amount) => {
  const taken = cover(code, 0, most)
  take(taken, true)
  expect(taken).toMatchObject({ taken: true, amount })
})

test.each<[string, CoverCode, answered: number, before: number | false | undefined, asked: string]>([
  ['a main cover begins at its highest', 'PP', 0, undefined, '3000000'],
  ['an optional one waits for the agent, whatever is answered', 'HC', 2000, undefined, '0'],
  ['what was left out stays so', 'PP', 500000, false, '0'],
  ['what was set to nothing is left out', 'PP', 0, 0, '0'],
  ['accidental death is never left out', 'AD', 0, 500000, '500000'],
  ['medical expenses wait for the agent, too', 'AM', 0, undefined, '0'],
  ['and are taken without any amount', 'AM', 0, 0, 'Opted'],
])('%s', (_, code, answered, before, asked) => {
  const most = code === 'AM' ? 0 : 3000000
  const chosen = before === undefined ? [] : [{ ...cover(code, before || 0, most), taken: before !== false }]
  const covers = asChosen([cover(code, answered, most)], chosen)
  expect(sumsOf(covers)(code)).toBe(asked)
})

test('an answer in any order becomes covers, and these the lists of the next enquiry', () => {
  const priced = (Relationship: string, CoverCode: string, SumInsured: string | number) => ({
    ...{ Relationship, CoverCode, SumInsured },
    ...{ MaxSumInsured: '3000000', Premium: '12.5' },
  })
  const rows = [
    priced('self', 'BB', 0),
    priced('SELF', 'AD', '40000'),
    priced('SPOU', 'AD', '700000'),
    priced('SELF', '??', 1),
  ]
  const covers = coversFrom(rows, 'SELF')
  expect(covers).toEqual([
    { code: 'AD', taken: true, amount: 40000, most: 3000000, premium: 12.5 },
    { code: 'BB', taken: false, amount: 0, most: 3000000, premium: 12.5 },
  ])
  expect(covers.map(tooSmall)).toEqual(['You can not select Accidental death below Rs 50000', undefined])
  const { PrimaryCover, SecondaryCover } = coverLists(sumsOf(covers))
  expect(PrimaryCover.Cover[0]).toEqual({ CoverCode: 'AD', SumInsured: '40000' })
  expect([...PrimaryCover.Cover, ...SecondaryCover.Cover]).toHaveLength(18)
  expect(SecondaryCover.Cover.every(({ SumInsured }) => SumInsured === '0')).toBe(true)
})
