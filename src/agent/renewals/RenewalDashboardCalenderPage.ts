import dayjs from 'dayjs'
import { Page } from '../../app/page'
import { now } from '../../core/clock'
import { monthSheet, reach } from './month'

/** A sample of the days on which renewals fall due. */
export class RenewalDashboardCalenderPage extends Page {
  static override view = () => import('./RenewalDashboardCalenderView.vue')
  readonly marked = [5, 12, 21]
  readonly markedCount = 2
  private readonly reach = reach(now())
  private month = dayjs(now()).startOf('month')

  get title() {
    return this.month.format('MMMM YYYY')
  }
  get sheet() {
    return monthSheet(this.month)
  }

  goToLastMonth() {
    if (this.month.isAfter(this.reach.earliest)) this.month = this.month.subtract(1, 'month')
    else this.app.service.showToast('cannot able to go to the last month')
  }

  goToNextMonth() {
    if (this.month.isBefore(this.reach.latest)) this.month = this.month.add(1, 'month')
    else this.app.service.showToast('cannot able to go to the next month')
  }

  selectDate() {
    this.app.nav.push('RenewalDashboardPage')
  }
}
