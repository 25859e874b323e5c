import { figure } from '../../core/amounts'
import { listOf } from '../../core/answer'
import { Dashboard, type Figure } from './Dashboard'
import { ALWAYS, type ListName, type Period } from './lists'
import { type DashboardStatRow, type Duration, shareOf } from './statistics'

interface Counted {
  PolicyData?: DashboardStatRow[]
  AllCount?: number | string
}

type Statistics = {
  [list in 'AllPolicyIssued' | 'AllQuotesGenerated' | 'AllIncompletePolicy']?: Counted | null
}

const codes: Record<Duration, string> = { all: 'all', today: 'today', week: 'weekly', month: 'monthly' }

/** The figures, counted by the back end: each tab asks for its own. */
export class DashboardNewPage extends Dashboard {
  protected readonly path = 'Dashboard.svc/GetDashBoardStats_V1'
  private statistics: Statistics = {}
  /** A column for each day, not for each month. */
  private byDay = false

  get figures(): Figure[] {
    const { AllPolicyIssued, AllQuotesGenerated, AllIncompletePolicy } = this.statistics
    const incomplete = AllIncompletePolicy?.AllCount ?? 0
    return [
      {
        title: 'Policies issued',
        count: AllPolicyIssued?.AllCount ?? 0,
        chart: { columns: this.columns(AllPolicyIssued), headroom: this.byDay ? 2 : 30 },
        open: () => this.onBlockClick('policy_issued'),
      },
      {
        title: 'Quotes generated',
        count: AllQuotesGenerated?.AllCount ?? 0,
        chart: { columns: this.columns(AllQuotesGenerated), headroom: this.byDay ? 5 : 70 },
        open: () => this.onBlockClick('quotes_generated'),
      },
      {
        title: 'Incomplete',
        count: incomplete,
        share: shareOf(figure(incomplete)),
        open: () => this.onBlockClick('policy_incomplete'),
      },
    ]
  }

  private columns(counted?: Counted | null) {
    return listOf(counted?.PolicyData).map(({ createdOn, PolicyCount }) => {
      const date = createdOn ?? ''
      return { title: this.byDay ? date.split('/')[1] : date.slice(0, 3), value: figure(PolicyCount) }
    })
  }

  async onTabChange(duration: Duration) {
    const code = codes[duration]
    if (!(await this.ask({ fromdate: code, todate: code }))) return
    this.statDuration = duration
    this.period = ALWAYS
    this.range.clear()
  }

  onBlockClick(policy_type: ListName) {
    this.app.nav.push('DashboardListingNewPage', { policy_type, ...this.period })
  }

  protected take(statistics: Statistics, { fromdate }: Period) {
    this.statistics = statistics
    this.byDay = !['all', 'monthly'].includes(fromdate)
  }
}
