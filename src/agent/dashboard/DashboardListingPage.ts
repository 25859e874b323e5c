import { DashboardLists } from './DashboardLists'
import { DateRange } from './DateRange'
import { ALWAYS, type ListName, type Period, wholeList } from './lists'

interface DashboardListingParams extends Partial<Period> {
  /** Which list opens first, counted from 1. */
  Type?: number
  /** The figures that were tapped: as many rows belong to each list. */
  TotalPolicyCount?: number
  IncompletePolicyCount?: number
  RejectedPoliciesCount?: number
  TotalQuoteGeneratedCount?: number
}

/** The lists behind the figures, whole: the phone searches them. */
export class DashboardListingPage extends DashboardLists<DashboardListingParams> {
  readonly tabs = [
    { code: 'policy_issued', title: 'Policies Issued' },
    { code: 'policy_incomplete', title: 'Incomplete Policies' },
    { code: 'policy_rejected', title: 'Rejected Policies' },
    { code: 'quotes_generated', title: 'Quotes Generated' },
    { code: 'e_proposal', title: 'E-Proposal' },
  ]
  override readonly range = new DateRange(this.app.phone)
  /** Dates chosen here: the figures of the dashboard do not belong to them. */
  applied?: Period

  readonly lists = {
    policy_issued: this.whole('policy_issued', () =>
      this.activeStatus ? undefined : this.params.TotalPolicyCount,
    ),
    policy_incomplete: this.whole('policy_incomplete', () => this.params.IncompletePolicyCount),
    policy_rejected: this.whole('policy_rejected', () => this.params.RejectedPoliciesCount),
    quotes_generated: this.whole('quotes_generated', () => this.params.TotalQuoteGeneratedCount),
    e_proposal: this.listOf(
      wholeList(
        'e_proposal',
        () => ALWAYS,
        () => Number.POSITIVE_INFINITY,
      ),
    ),
  }

  private whole(name: ListName, figure: () => number | undefined) {
    const wanted = () => (this.applied ? undefined : figure()) ?? Number.POSITIVE_INFINITY
    return this.listOf(wholeList(name, () => this.period, wanted))
  }

  get period(): Period {
    const { fromdate = 'all', todate = 'all' } = this.params
    return this.applied ?? { fromdate, todate }
  }

  override load() {
    const tab = this.tabs[(this.params.Type ?? 0) - 1]
    if (tab) this.onTypeChange(tab.code)
  }

  /** The figure counted ended policies too: its rows are not all of the active ones. */
  override lookActivePolicies() {
    return this.lists.policy_issued.reload()
  }

  override get isSearched() {
    return this.policy_type !== 'e_proposal'
  }

  override onSubmitClick() {
    const { refusal, fromDate, toDate } = this.range
    if (refusal) return this.app.service.showToast(refusal)
    this.apply({ fromdate: fromDate, todate: toDate })
  }

  override showAllDates() {
    this.apply(ALWAYS)
  }

  private apply(period: Period) {
    this.applied = period
    this.range.clear()
    this.refresh()
  }
}
