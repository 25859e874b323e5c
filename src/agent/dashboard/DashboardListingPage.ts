import { DashboardLists } from './DashboardLists'
import { DateRange, textOf } from './DateRange'
import { ALWAYS, type ListName, type Period, periodOf, wholeList } from './lists'
import type { Duration } from './statistics'

/** The figures of the dashboard: how many rows each list has. */
interface Figures {
  TotalPolicyCount?: number
  IncompletePolicyCount?: number
  RejectedPoliciesCount?: number
  TotalQuoteGeneratedCount?: number
}

interface DashboardListingParams extends Figures, Partial<Period> {
  /** Which list opens first, counted from 1. */
  Type?: number
  /** The tab of the dashboard, whose figures may count only the last days. */
  statDuration?: Duration
}

const lastDays = { all: '', today: 'Today', week: 'Last 7 days', month: 'Last 31 days' }

/** The lists behind the figures, each loaded as a whole: the phone searches them. */
export class DashboardListingPage extends DashboardLists<DashboardListingParams> {
  readonly tabs = [
    { code: 'policy_issued', title: 'Policies Issued' },
    { code: 'policy_incomplete', title: 'Incomplete Policies' },
    { code: 'policy_rejected', title: 'Rejected Policies' },
    { code: 'quotes_generated', title: 'Quotes Generated' },
    { code: 'e_proposal', title: 'E-Proposal' },
  ]
  override readonly range = new DateRange(this.app.phone)
  private period: Partial<Period> = periodOf(this.params)
  /** The days that the figures count, such as "Last 7 days": each list ends at its figure. Empty for other dates. */
  private cut = lastDays[this.params.statDuration ?? 'all']

  readonly lists = {
    policy_issued: this.whole('policy_issued', 'TotalPolicyCount'),
    policy_incomplete: this.whole('policy_incomplete', 'IncompletePolicyCount'),
    policy_rejected: this.whole('policy_rejected', 'RejectedPoliciesCount'),
    quotes_generated: this.whole('quotes_generated', 'TotalQuoteGeneratedCount'),
    e_proposal: this.whole('e_proposal'),
  }

  private whole(name: ListName, figure?: keyof Figures) {
    const wanted = () => (this.cut && figure ? this.params[figure] : undefined)
    return this.listOf(wholeList(name, () => this.period, wanted))
  }

  override get dates() {
    return this.cut || textOf(this.period)
  }

  override load() {
    const tab = this.tabs[(this.params.Type ?? 0) - 1]
    if (tab) super.onTypeChange(tab.code)
  }

  /** Each tab is loaded anew when it is opened. Dates hold only for the tab on which they were chosen. */
  override onTypeChange(type: string) {
    if (this.period.fromdate !== 'all') this.choose(ALWAYS)
    for (const list of Object.values(this.lists)) list.stale = true
    return super.onTypeChange(type)
  }

  /**
   * The view hides ended policies by itself. Rows that were cut to a figure are fetched anew, because the figure
   * counted ended ones, too; and so are all rows once the filter is off.
   */
  override lookActivePolicies() {
    if (this.cut || !this.activeStatus) this.showAllDates()
  }

  override get isSearched() {
    return this.policy_type !== 'e_proposal'
  }

  /** Either date may be left out. */
  override onSubmitClick() {
    const { mistake, fromDate, toDate } = this.range
    if (mistake) return this.app.service.showToast(mistake)
    this.choose({ fromdate: fromDate, todate: toDate })
    this.refresh()
  }

  override showAllDates() {
    this.choose(ALWAYS)
    this.refresh()
  }

  private choose(period: Partial<Period>) {
    this.period = period
    this.cut = ''
    this.range.clear()
  }
}
