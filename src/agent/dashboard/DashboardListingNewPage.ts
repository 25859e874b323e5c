import { DashboardLists } from './DashboardLists'
import { ALWAYS, type DashboardRow, type Period, pagedList } from './lists'

const parts = {
  PolicyNo_HOR: 'Health Orvin',
  PolicyNo_HKL: 'Health Reriro',
  PolicyNo_PA: 'Accident',
  PolicyNo_TOPUP: 'Top-up',
} as const

/** The lists behind the figures, page by page: the back end searches them. */
export class DashboardListingNewPage extends DashboardLists<Partial<Period> & { policy_type?: string }> {
  readonly tabs = [
    { code: 'policy_issued', title: 'Policies Issued' },
    { code: 'policy_incomplete', title: 'Incomplete Policies' },
    { code: 'quotes_generated', title: 'Quotes Generated' },
    { code: 'e_proposal', title: 'E-Proposal' },
  ]
  readonly period = { ...ALWAYS, ...this.params }
  readonly lists = {
    policy_issued: this.listOf(pagedList('policy_issued', () => this.period)),
    policy_incomplete: this.listOf(pagedList('policy_incomplete', () => this.period)),
    quotes_generated: this.listOf(pagedList('quotes_generated', () => this.period)),
    e_proposal: this.listOf(pagedList('e_proposal', () => this.period)),
  }

  override load() {
    this.onTypeChange(this.params.policy_type ?? 'policy_issued')
  }

  override documentsOf(row: DashboardRow) {
    const ofParts = Object.entries(parts).flatMap(([name, title]): [string, string][] => {
      const number = row[name as keyof typeof parts]
      return number ? [[title, number]] : []
    })
    return [...super.documentsOf(row), ...ofParts]
  }

  override getPDF(policyNo: string) {
    const path = this.policy_type === 'e_proposal' ? 'Dashboard.svc/GetDashboardPDF_Ren' : undefined
    return this.openPolicy(policyNo, path)
  }
}
