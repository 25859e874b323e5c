import dayjs, { type Dayjs } from 'dayjs'

const count = (days: number, from = 1) => Array.from({ length: days }, (_, i) => from + i)

/** The days of a calendar sheet, Sunday to Saturday, with those of the months around that fill it up. */
export function monthSheet(month: Dayjs) {
  const first = month.startOf('month')
  const before = first.day()
  const length = month.daysInMonth()
  const after = 6 - month.endOf('month').day()
  // Six weeks, so that the sheet keeps its size: only the shortest month may have five.
  const isShort = before + length + after < 36
  return {
    before: count(before, first.subtract(before, 'day').date()),
    days: count(length),
    after: count(isShort ? after + 7 : after),
  }
}

/** The first and the last month that can be reached on a day. */
export const reach = (today: Date) => ({
  earliest: dayjs(+today - 30 * 864e5).startOf('month'),
  latest: dayjs(+today + 60 * 864e5).startOf('month'),
})
