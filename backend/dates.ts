import dayjs from 'dayjs'

/** Day, month and year of a date as the app sends it: "12-05-1990", "12/05/1990", or with a time behind it. */
function parts(text: unknown): [string, string, string] | undefined {
  const found = /^(\d{2})[-/](\d{2})[-/](\d{4})(?: |$)/.exec(String(text))
  if (!found) return undefined
  const [, day, month, year] = found
  return dayjs(`${year}-${month}-${day}`).format('DD-MM-YYYY') === `${day}-${month}-${year}`
    ? [day, month, year]
    : undefined
}

/** The date alone, with this mark between its parts; undefined where there is none. */
export const plainDate = (text: unknown, mark = '-') => parts(text)?.join(mark)

/** Year first; undefined where there is no date. */
export const isoDate = (text: unknown) => parts(text)?.reverse().join('-')

export function yearsSince(text: unknown, now: Date): number | undefined {
  const date = isoDate(text)
  return date && dayjs(date).isBefore(now) ? dayjs(now).diff(date, 'year') : undefined
}

export const timeText = (date: Date) => dayjs(date).format('DD-MM-YYYY HH:mm:ss')
