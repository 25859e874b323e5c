import { DashboardLists } from './DashboardLists'
import { type DashboardRow, type ListName, type Period, pagedList, periodOf } from './lists'

const parts = {
  PolicyNo_HOR: 'Health Orvin',
  PolicyNo_HKL: 'Health Reriro',
  PolicyNo_PA: 'Accident',
  PolicyNo_TOPUP: 'Top-up',
} as const

/** The lists behind the figures, loaded page by page: the back end searches them. */
export class DashboardListingNewPage extends DashboardLists<Partial<Period> & { policy_type?: string }> {
  readonly tabs = [
    { code: 'policy_issued', title: 'Policies Issued' },
    { code: 'policy_incomplete', title: 'Incomplete Policies' },
    { code: 'quotes_generated', title: 'Quotes Generated' },
    { code: 'e_proposal', title: 'E-Proposal' },
  ]
  readonly lists = {
    policy_issued: this.paged('policy_issued'),
    policy_incomplete: this.paged('policy_incomplete'),
    quotes_generated: this.paged('quotes_generated'),
    e_proposal: this.paged('e_proposal'),
  }

  private paged(name: ListName) {
    return this.listOf(pagedList(name, periodOf(this.params)))
  }

  override load() {
    this.onTypeChange(this.params.policy_type ?? 'policy_issued')
  }

  protected override get isSelective() {
    return this.policy_type === 'quotes_generated'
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
