import { now } from '../../core/clock'
import { dateOf } from '../../core/dates'
import { pickDate } from '../../core/pick-date'
import { Watched } from '../../core/watched'
import type { Phone } from '../../phone/phone'
import type { Refusal } from '../../ui/ui'

/** Two dates between which business is counted or listed. */
export class DateRange extends Watched {
  fromDate = ''
  toDate = ''

  constructor(private readonly phone: Phone) {
    super()
  }

  async fromDatePick() {
    this.fromDate = (await this.pick(this.fromDate)) ?? this.fromDate
  }

  async toDatePick() {
    this.toDate = (await this.pick(this.toDate)) ?? this.toDate
  }

  private pick(date: string) {
    return pickDate(this.phone, date, { start: now(), latest: now() })
  }

  /** Why the dates cannot be applied. An incomplete or impossible date counts as missing. */
  get refusal(): Refusal | undefined {
    const [from, to] = [dateOf(this.fromDate), dateOf(this.toDate)]
    if (!from && !to) return { toast: 'Please enter the dates to proceed.', field: 'fromDate' }
    if (!from) return { toast: 'Please enter From date to proceed.', field: 'fromDate' }
    if (!to) return { toast: 'Please enter To date to proceed.', field: 'toDate' }
    return to < from ? { toast: 'Please select correct date range.', field: 'toDate' } : undefined
  }

  clear() {
    this.fromDate = this.toDate = ''
  }
}
