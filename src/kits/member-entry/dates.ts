import dayjs from 'dayjs'
import type { DateLimits } from '../../phone/phone'
import type { Person } from './ages'
import { isChild } from './members'

/** Where the calendar opens, begins and ends for most products: a child is up to 25. */
export function usualDates({ code, now }: Person): DateLimits {
  if (!isChild(code)) return { earliest: new Date(1900, 1, 1), latest: now }
  const year = now.getFullYear() - 25
  return { start: new Date(year, 0, 1), earliest: new Date(year, 1, 1), latest: now }
}

/** The same for products that insure a child until the day before it is 26. */
export function datesBefore26(person: Person): DateLimits {
  const usual = usualDates(person)
  if (!isChild(person.code)) return usual
  return { ...usual, earliest: dayjs(person.now).subtract(26, 'year').add(1, 'day').toDate() }
}

/** For products that insure adults from 18 to 55, and with a high sum anybody up to 55. */
export function datesUpTo55({ code, option, now }: Person): DateLimits {
  const yearsAgo = (years: number) => dayjs(now).subtract(years, 'year').toDate()
  const isHigh = (option?.suminsured ?? 0) >= 2.5e6
  return {
    start: isChild(code) ? yearsAgo(18) : undefined,
    earliest: yearsAgo(isChild(code) && !isHigh ? 25 : 55),
    latest: isChild(code) || isHigh ? now : yearsAgo(18),
  }
}
