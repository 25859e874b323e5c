import { ServicePage } from '../../app/service-page'
import { DateRange } from './DateRange'
import { ALWAYS, type Period } from './lists'
import type { Duration } from './statistics'

/** A figure, how it is drawn, and the list behind it. */
export interface Figure {
  title: string
  count: number | string
  chart?: { columns: { title: string; value: number }[]; headroom: number }
  /** In percent. */
  share?: number
  open(): void
}

export interface Banner {
  Title?: string
  Text?: string
}

/** What an agent has sold, and what is not finished yet, in figures that open their lists. */
export abstract class Dashboard extends ServicePage {
  static override view = () => import('./DashboardView.vue')
  readonly range = new DateRange(this.app.phone)
  statDuration: Duration = 'all'
  /** The dates between which the figures count. */
  period: Period = ALWAYS
  /** Once there are figures they stay, whatever fails later. */
  status: 'waiting' | 'failed' | 'arrived' = 'waiting'
  bannnerImagesArray: Banner[] = []
  /** Links to other pages. */
  readonly doors: { title: string; text: string; open(): void }[] = []
  abstract readonly figures: Figure[]

  abstract onTabChange(duration: Duration): unknown
  /** The service that has the figures. */
  protected abstract readonly path: string
  /** Shows the counted data. They are empty where there was nothing to count. */
  protected abstract take(data: object, period: Period): void

  override load() {
    this.showAllDates()
  }

  async submitBtn() {
    const { refusal, fromDate = '', toDate = '' } = this.range
    if (refusal) return this.app.service.showToast(refusal)
    await this.show({ fromdate: fromDate, todate: toDate })
  }

  showAllDates() {
    return this.show(ALWAYS)
  }

  protected async ask(period: Period): Promise<boolean> {
    const granted = this.ready('token') && (await this.callGetDashBoardStat(period))
    if (granted) this.status = 'arrived'
    else if (this.status === 'waiting') this.status = 'failed'
    return granted
  }

  /** Tells whether the figures were granted; those on show stay until then. */
  protected async callGetDashBoardStat(period: Period): Promise<boolean> {
    const answer = await this.app.service.ask<object | null>(this.path, period)
    // "101": there is nothing to count.
    const granted = answer?.ReturnCode === '0' || answer?.ReturnCode === '101'
    if (granted) this.take(answer.Data ?? {}, period)
    else this.refuse(answer)
    return granted
  }

  private async show(period: Period) {
    if (!(await this.ask(period))) return
    this.period = period
    this.statDuration = 'all'
    this.range.clear()
  }
}
