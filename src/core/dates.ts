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
  return read.getDate() === day && read.getMonth() === month - 1 && read.getFullYear() === year
}

/**
 * Whole years since a date; undefined without a readable one. Years of 365 days bring a birthday
 * some days early: nominees and proposals are measured by them, entry ages by the calendar.
 */
export function ageYears(
  date: string | undefined,
  now: Date,
  by: '365' | 'calendar' = '365',
): number | undefined {
  if (!date || Number.isNaN(midnight(date).getTime())) return undefined
  if (by === 'calendar') return exists(date) ? dayjs(now).diff(midnight(date), 'year') : undefined
  return Math.floor((now.getTime() - midnight(date).getTime()) / 864e5 / 365)
}

/** The age for display, "34 years"; "NaN years" for a date that does not exist. */
export const getCorrectAge = (date: string, now: Date) =>
  `${ageYears(date, now, 'calendar') ?? Number.NaN} years`

export function isDateValid(date: string, now: Date): DateClass {
  const [day, month, year] = parts(date)
  if (!(day <= 31 && month <= 12 && year <= now.getFullYear())) return '2'
  return (ageYears(date, now) ?? 0) >= 18 ? '0' : '1'
}

/** True for what is no date, or one after today. */
export function invalidDob(date: string, now: Date): boolean {
  const [day, month, year] = parts(date)
  const possible = day >= 1 && day <= 31 && month >= 1 && month <= 12 && year >= 0
  return !possible || midnight(date) > now
}

/** Some services write dates with slashes. */
export const slashed = (date: string) => date.replaceAll('-', '/')
export const dashed = (date: string) => date.replaceAll('/', '-')

export const dateText = (date: Date) => dayjs(date).format('DD-MM-YYYY')

/** The day a date picker starts from; undefined while the date is incomplete. */
export const dateOf = (date: string | undefined) =>
  date?.length === 10 && exists(date) ? midnight(date) : undefined
