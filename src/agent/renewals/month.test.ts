import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { monthSheet, reach } from './month'

test.each([
  ['2026-02', [], 28, 7],
  ['2026-12', [29, 30], 31, 9],
  ['2026-10', [27, 28, 29, 30], 31, 7],
  ['2027-01', [27, 28, 29, 30, 31], 31, 6],
])('the sheet of %s', (month, before, days, after) => {
  const sheet = monthSheet(dayjs(`${month}-01`))
  expect(sheet.before).toEqual(before)
  expect([sheet.days.length, sheet.after.at(-1)]).toEqual([days, after])
})

test.each([
  ['2026-02-15', '2026-01', '2026-04'],
  ['2026-12-31', '2026-12', '2027-03'],
])('on %s the months from %s to %s are within reach', (today, first, last) => {
  const { earliest, latest } = reach(new Date(`${today}T12:00:00`))
  expect([earliest, latest].map(month => month.format('YYYY-MM'))).toEqual([first, last])
})
