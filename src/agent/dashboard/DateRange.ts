import { now } from '../../core/clock'
import { dateOf } from '../../core/dates'
import { pickDate } from '../../core/pick-date'
import { Watched } from '../../core/watched'
import type { Phone } from '../../phone/phone'
import type { Refusal } from '../../ui/ui'
import type { Period } from './lists'

export const ALL_DATES = 'All dates'

const noFromDate = { toast: 'Please enter From date to proceed.', field: 'fromDate' }
const noToDate = { toast: 'Please enter To date to proceed.', field: 'toDate' }

/** Two dates between which business is counted or listed. */
export class DateRange extends Watched {
  fromDate?: string
  toDate?: string

  constructor(private readonly phone: Phone) {
    super()
  }

  async fromDatePick() {
    this.fromDate = (await this.pick(this.fromDate)) ?? this.fromDate
  }

  async toDatePick() {
    this.toDate = (await this.pick(this.toDate)) ?? this.toDate
  }

  private pick(date = '') {
    return pickDate(this.phone, date, { start: now(), latest: now() })
  }

  /** Why the dates cannot be applied where both are needed. An incomplete or impossible one counts as missing. */
  get refusal(): Refusal | undefined {
    const [from, to] = [dateOf(this.fromDate), dateOf(this.toDate)]
    if (!from && !to) return { toast: 'Please enter the dates to proceed.', field: 'fromDate' }
    if (!from) return noFromDate
    return to ? this.mistake : noToDate
  }

  /** What is wrong with the dates where either may be left out. */
  get mistake(): Refusal | undefined {
    const [from, to] = [dateOf(this.fromDate), dateOf(this.toDate)]
    if (this.fromDate && !from) return noFromDate
    if (this.toDate && !to) return noToDate
    return from && to && to < from
      ? { toast: 'Please select correct date range.', field: 'toDate' }
      : undefined
  }

  clear() {
    this.fromDate = this.toDate = ''
  }
}

/** A period as the user reads it. */
export function textOf({ fromdate, todate }: Partial<Period>) {
  if (fromdate === 'all' || !(fromdate || todate)) return ALL_DATES
  if (!todate) return `From ${fromdate}`
  return fromdate ? `${fromdate} to ${todate}` : `Until ${todate}`
}
