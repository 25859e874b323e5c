import dayjs from 'dayjs'
import { ageYears, dateOf, dateText } from '../../core/dates'
import type { DateLimits } from '../../phone/phone'

const day = (date: string) => dayjs(dateOf(date))

/** Registered within the last six months, to the day. */
export const isNewVehicle = (date: string, now: Date) =>
  !!dateOf(date) && !day(date).add(6, 'month').isBefore(dayjs(now).startOf('day'))

/** How long ago a policy expired: the bonus outlives it by three months. */
export const lapseOf = (date: string, now: Date) =>
  dateOf(date) && day(date).add(3, 'month').isAfter(dayjs(now).startOf('day')) ? 'lessThan90' : 'moreThan90'

/** Whether the last day of a policy is over. */
export const hasEnded = (date: string, now: Date) =>
  !!dateOf(date) && day(date).isBefore(dayjs(now).startOf('day'))

const isBefore = (date: string, other: string) =>
  !!dateOf(date) && !!dateOf(other) && day(date).isBefore(day(other))

/** Bikes that were registered from this day on have third party cover for five years. */
export const hasLongThirdParty = (regDate: string) => !isBefore(regDate, '01-10-2018')

/** The earliest day that calendars offer. */
export const longAgo = (now: Date) => new Date(now.getFullYear() - 20, 1, 1)

/** What is wrong with a registration date. Only one that is being typed is refused for its age. */
export function registrationRefusal(date: string, mfgYear: string, now: Date, typed?: 'typed') {
  if (!dateOf(date)) return 'Please enter valid Registration Date.'
  if (Number(mfgYear) > Number(date.slice(6)))
    return 'Registration year cannot be less than Manufacturing year '
  if (typed && (ageYears(date, now) ?? 0) >= 20) return 'selected registration date is older than 20 years. '
  return day(date).isAfter(now) ? 'selected Registration date is future date. ' : undefined
}

/** A running policy ends within 30 days from now; an expired one ended before today. */
export function expiryRefusal(
  date: string,
  isExpired: boolean,
  regDate: string,
  now: Date,
): string | undefined {
  const today = dayjs(now).startOf('day')
  if (!dateOf(date)) return 'Please enter valid Policy Expiry date.'
  if (isBefore(date, regDate)) return 'Policy expiry Date cannot  be less than registration date'
  if (isExpired) return day(date).isBefore(today) ? undefined : 'Please enter valid Policy Expiry date.'
  if (day(date).isBefore(today)) return "Policy expiry date cannot be prior to today's date"
  return day(date).isAfter(today.add(29, 'day'))
    ? 'Policy Expiry Date cannot be more than 30 days from today'
    : undefined
}

/** The last days that a calendar offers for a policy; `lapse`: how long ago it expired, if it has. */
export function expiryLimits(lapse: string, now: Date): DateLimits {
  const inDays = (days: number) => dayjs(now).startOf('day').add(days, 'day').toDate()
  if (!lapse) return { earliest: inDays(0), latest: inDays(29), start: now }
  const earliest = lapse === 'lessThan90' ? inDays(-90) : longAgo(now)
  return { earliest, latest: inDays(-1), start: now }
}

/** The last day of a third party policy for five years. */
export function thirdPartyEnd(start: string): string {
  const end = day(start).add(5, 'year')
  // From the 29th of February, adding years leads to the 28th, which is the last day already.
  return dateText((end.date() === day(start).date() ? end.subtract(1, 'day') : end).toDate())
}

const isFiveYears = (start: string, end: string) =>
  day(end).diff(day(start), 'month') === 59 || end === thirdPartyEnd(start)

/** Whether a policy that covers the vehicle now can have begun then. */
export const hasBegun = (start: string, now: Date) => !!dateOf(start) && !day(start).isAfter(now)

const OTHER_TERM = 'TP Policy Date diffrence not matched'

/** What is said of the separate third party policy when its end is entered, and before it is sent. */
const thirdPartyToasts = {
  entered: {
    start: 'Please enter valid Tp Policy Start Date first',
    past: 'Only future TP policy end date can be selected',
    term: OTHER_TERM,
  },
  sent: {
    start: 'Please enter valid Tp Policy Start Date',
    past: 'Please enter valid TP Policy End Date and It should be upcoming date',
    term: OTHER_TERM,
  },
}

function thirdPartyFault(start: string, end: string, forFiveYears: boolean, now: Date) {
  if (!hasBegun(start, now)) return 'start'
  if (!dateOf(end) || !day(end).isAfter(now)) return 'past'
  return forFiveYears && !isFiveYears(start, end) ? 'term' : undefined
}

/** What is wrong with the dates of the third party policy that covers the vehicle now. */
export function thirdPartyRefusal(
  { tpPolicyStart, tpPolicyEnd }: { tpPolicyStart: string; tpPolicyEnd: string },
  forFiveYears: boolean,
  now: Date,
  when: keyof typeof thirdPartyToasts,
): string | undefined {
  const fault = thirdPartyFault(tpPolicyStart, tpPolicyEnd, forFiveYears, now)
  return fault && thirdPartyToasts[when][fault]
}

/** The invented last day of a car's expired policy: the first of a month, two or three months back. */
export const reportedExpiry = (band: string, now: Date) =>
  dateText(
    dayjs(now)
      .startOf('month')
      .subtract(band === 'lessThan90' ? 2 : 3, 'month')
      .toDate(),
  )

const months = ['jan', 'feb', 'mar', 'apr', 'may', 'jun', 'jul', 'aug', 'sep', 'oct', 'nov', 'dec']

/** "12-Aug-2015" as "12-08-2015"; empty for what is no date. */
export function registryDate(text = ''): string {
  const [date, name = '', year] = text.split('-')
  const month = months.indexOf(name.toLowerCase()) + 1 || name
  const written = `${date.padStart(2, '0')}-${String(month).padStart(2, '0')}-${year}`
  return dateOf(written) ? written : ''
}
