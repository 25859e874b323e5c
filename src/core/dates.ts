import dayjs from 'dayjs'

// Dates are typed, stored and sent as "DD-MM-YYYY".

/** "0" adult, "1" minor, "2" no valid date. */
export type DateClass = '0' | '1' | '2'

const parts = (date: string) => date.split('-').map(part => (part ? Number(part) : Number.NaN))

/** Local midnight of a date. A day past the end of its month rolls over into the next. */
function midnight(date: string): Date {
  const [day, month, year] = parts(date)
  return new Date(year, month - 1, day)
}

function exists(date: string): boolean {
  const [day, month, year] = parts(date)
  const read = midnight(date)
  return year >= 1900 && read.getDate() === day && read.getMonth() === month - 1
}

/** Whole years since a date, by the calendar; undefined without a date that exists. */
export const ageYears = (date: string | undefined, now: Date): number | undefined =>
  date && exists(date) ? dayjs(now).diff(midnight(date), 'year') : undefined

/** The age for display, "34 years"; "NaN years" for a date that does not exist. */
export const getCorrectAge = (date: string, now: Date) => `${ageYears(date, now) ?? Number.NaN} years`

export function isDateValid(date: string, now: Date): DateClass {
  if (invalidDob(date, now)) return '2'
  return (ageYears(date, now) ?? 0) >= 18 ? '0' : '1'
}

/** True for what is no date, or one after today. */
export const invalidDob = (date: string, now: Date) => !exists(date) || midnight(date) > now

/** Some services write dates with slashes. */
export const slashed = (date: string) => date.replaceAll('-', '/')
export const dashed = (date: string) => date.replaceAll('/', '-')

/** The date in a text of the back end as "DD-MM-YYYY", however it is written there; empty where there is none. */
export function dateIn(written: string | null | undefined): string {
  const [date] = (written ?? '').trim().split(/[ T]/)
  const parts = dashed(date)
    .split('-')
    .map(part => part.padStart(2, '0'))
  const [day, month, year] = parts[0].length === 4 ? parts.reverse() : parts
  const read = `${day}-${month}-${year}`
  return /^\d{2}-\d{2}-\d{4}$/.test(read) ? read : ''
}

/** When something ends, such as a policy, by the back end's text. Without a time, it is the end of that day. */
export function endIn(written: string | null | undefined): number {
  const [, time = '23:59:59'] = (written ?? '').trim().split(/[ T]/)
  const date = dateIn(written).split('-').reverse().join('-')
  return Date.parse(`${date}T${time.replace(/^\d:/, '0$&')}`)
}

const plain = (date: string) => parts(dashed(date)).join('-')

/** Whether two texts mean the same day, however they are written: "3/8/1992" or "03-08-1992". */
export const isSameDay = (one: string, other: string) => plain(one) === plain(other)

export const dateText = (date: Date) => dayjs(date).format('DD-MM-YYYY')

/** When something happened, at the end of a sentence: "at 14:05", and before today "on 21-12-2026 at 14:05". */
export const momentText = (date: Date, now: Date) =>
  dayjs(date).format(dayjs(date).isSame(now, 'day') ? '[at] HH:mm' : '[on] DD-MM-YYYY [at] HH:mm')

/** A typed date as a `Date`; undefined while it is incomplete, or where there is no such day. */
export const dateOf = (date: string | undefined) =>
  date?.length === 10 && exists(date) ? midnight(date) : undefined
