import { expect, test } from 'vitest'
import { countOf, type Duration, monthly, rowsOf, shareOf } from './statistics'

const now = new Date('2026-12-22T12:00:00')

test.each<[string, Duration[]]>([
  ['2026-12-22T11:59:59', ['all', 'today', 'week', 'month']],
  ['2026-12-22T12:00:01', ['all', 'today']],
  ['2026-12-21T23:59:59', ['all', 'week', 'month']],
  ['2026-12-15T12:00:00', ['all', 'month']],
  ['2026-11-21T12:00:00', ['all']],
])('what was sold at %s counts for %j', (createdOn, periods) => {
  const all: Duration[] = ['all', 'today', 'week', 'month']
  const row = { createdOn, PolicyCount: 1 }
  expect(all.filter(period => rowsOf([row], period, now).length)).toEqual(periods)
})

test('months add up over the years, whether counts are numbers or text', () => {
  const rows = [
    { createdOn: '2025-03-04T10:00:00', PolicyCount: '2' },
    { createdOn: '2026-03-01T10:00:00', PolicyCount: 3 },
    { createdOn: '2026-12-01T10:00:00', PolicyCount: '' },
  ]
  expect(monthly(rows).filter(({ value }) => value)).toEqual([{ title: 'Mar', value: 5 }])
  expect(countOf(rows)).toBe(5)
})

test('shares are taken of five hundred', () => {
  expect([0, 2, 3, 12, 500, 750].map(shareOf)).toEqual([0, 0, 1, 2, 100, 150])
})
