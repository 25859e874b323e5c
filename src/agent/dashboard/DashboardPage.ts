import { markRaw } from 'vue'
import { listOf } from '../../core/answer'
import { now } from '../../core/clock'
import { type Banner, Dashboard, type Figure } from './Dashboard'
import type { Period } from './lists'
import { countOf, type DashboardStatRow, type Duration, monthly, rowsOf, shareOf } from './statistics'

type Entries = { PolicyDetails?: DashboardStatRow }[]

interface Statistics {
  AllPoliciesIssued?: Entries
  AllQuotes?: DashboardStatRow[]
  IncompletePolicies?: Entries
  AllRejectedPolicies?: Entries
}

const detailsOf = (entries?: Entries) => listOf(entries).flatMap(({ PolicyDetails }) => PolicyDetails ?? [])

/** The figures, counted on the phone: a tab asks for nothing. */
export class DashboardPage extends Dashboard {
  protected readonly path = 'Dashboard.svc/GetDashBoardStats'
  allPoliciesArray: DashboardStatRow[] = []
  quotesGeneratedArray: DashboardStatRow[] = []
  inCompletePoliciesArray: DashboardStatRow[] = []
  rejectedPoliciesArray: DashboardStatRow[] = []

  override readonly doors = [
    this.door('Policies due', 'Renew them before the cover ends', 'GracePeriodListingPage'),
    this.door('Renewals', 'Renewed, and not finished yet', 'RenewalDashboardListPage'),
    this.door('Find a policy', 'By its number and the customer', 'SearchAndDownloadPage'),
    this.door('ACR documents', 'Send and read signed forms', 'AcrUploadDownLoadPage'),
  ]

  private door(title: string, text: string, page: string) {
    return { title, text, open: () => void this.app.nav.push(page) }
  }

  get totalPoliciesIssuedCount() {
    return countOf(this.counted(this.allPoliciesArray))
  }
  get totalQuoteGeneratedCount() {
    return countOf(this.counted(this.quotesGeneratedArray))
  }
  get incompletePoliciesCount() {
    return countOf(this.counted(this.inCompletePoliciesArray))
  }
  get rejectedPoliciesCount() {
    return countOf(this.counted(this.rejectedPoliciesArray))
  }

  private counted(rows: DashboardStatRow[]) {
    return rowsOf(rows, this.statDuration, now())
  }

  get figures(): Figure[] {
    const columns = (rows: DashboardStatRow[]) => ({ columns: monthly(this.counted(rows)), headroom: 10 })
    const { incompletePoliciesCount, rejectedPoliciesCount } = this
    return [
      {
        title: 'Policies issued',
        count: this.totalPoliciesIssuedCount,
        chart: columns(this.allPoliciesArray),
        open: () => this.onBlockClick(1),
      },
      {
        title: 'Quotes generated',
        count: this.totalQuoteGeneratedCount,
        chart: columns(this.quotesGeneratedArray),
        open: () => this.onBlockClick(4),
      },
      {
        title: 'Incomplete',
        count: incompletePoliciesCount,
        share: shareOf(incompletePoliciesCount),
        open: () => this.onBlockClick(2),
      },
      {
        title: 'Rejected',
        count: rejectedPoliciesCount,
        share: shareOf(rejectedPoliciesCount),
        open: () => this.onBlockClick(3),
      },
    ]
  }

  onTabChange(duration: Duration) {
    this.statDuration = duration
  }

  /** Only the first four lists have a figure here. */
  onBlockClick(Type: number) {
    if (Type > 4) return
    this.app.nav.push('DashboardListingPage', {
      Type,
      TotalPolicyCount: this.totalPoliciesIssuedCount,
      IncompletePolicyCount: this.incompletePoliciesCount,
      RejectedPoliciesCount: this.rejectedPoliciesCount,
      TotalQuoteGeneratedCount: this.totalQuoteGeneratedCount,
      statDuration: this.statDuration,
      ...this.period,
    })
  }

  protected take({ AllPoliciesIssued, AllQuotes, IncompletePolicies, AllRejectedPolicies }: Statistics) {
    this.allPoliciesArray = markRaw(detailsOf(AllPoliciesIssued))
    this.quotesGeneratedArray = markRaw(listOf(AllQuotes))
    this.inCompletePoliciesArray = markRaw(detailsOf(IncompletePolicies))
    this.rejectedPoliciesArray = markRaw(detailsOf(AllRejectedPolicies))
  }

  protected override async callGetDashBoardStat(period: Period) {
    const granted = await super.callGetDashBoardStat(period)
    this.callGetDashboardBanners()
    return granted
  }

  /** Banners are loaded in the background, and if none come, nobody is told. */
  private async callGetDashboardBanners() {
    const { service, session } = this.app
    const record = { agentId: session.get('UserId') }
    const path = 'Dashboard.svc/GetDashboardBanners'
    const answer = await service.ask<{ Banner?: Banner[] } | null>(path, record, { quiet: true })
    const banners = listOf(answer?.Data?.Banner)
    if (answer?.ReturnCode === '0' && banners.length) this.bannnerImagesArray = banners
  }
}
