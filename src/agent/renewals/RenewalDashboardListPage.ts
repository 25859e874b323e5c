import { now } from '../../core/clock'
import { dashed, dateOf } from '../../core/dates'
import { ListPage } from '../../kits/listing/ListPage'
import type { ListDefinition } from '../../kits/listing/PagedList'
import { codeOfProduct } from './filters'
import { RenewalService } from './RenewalService'

/** A policy that was renewed, or whose renewal was begun. */
export interface RenewalRow {
  createdOn: string
  PreviousPolicyNumber: string
  FirstName?: string
  MobileNo?: string
  /** "DD/MM/YYYY": the last day of the renewed policy, or else of the one that falls due. */
  PolicyEndDate?: string
  RenewedPolicyNo?: string
  ProductType?: string
  LOB?: string
  ClientEmailId?: string
}

/** The renewals of an agent: those that are done, and those that were begun. */
export class RenewalDashboardListPage extends ListPage {
  static override view = () => import('./RenewalDashboardListView.vue')
  readonly tabs = [
    { code: 'policy_issued', title: 'Renewed' },
    { code: 'policy_incomplete', title: 'Not finished' },
  ]
  policyTypeDD = 'All'
  readonly lists = {
    policy_issued: this.listOf(this.listed('GetPoliciesRenewed', 'RenewalData')),
    policy_incomplete: this.listOf(this.listed('GetIncompleteRenewal', 'IncompleteRenewalData')),
  }

  private listed(method: string, member: string): ListDefinition<RenewalRow> {
    return {
      path: `Dashboard.svc/${method}`,
      record: (PageNumber, searchText) => ({
        PageNumber,
        filter: codeOfProduct(this.policyTypeDD) ?? 'All',
        searchText,
      }),
      rows: data => data[member],
    }
  }

  override load() {
    this.onTypeChange('policy_issued')
  }

  onPolicyChange(product = 'All') {
    this.policyTypeDD = product
    return this.refresh()
  }

  /** The policies on show are renewed; on the other tab they wait for it. */
  get isRenewed() {
    return this.policy_type === 'policy_issued'
  }

  numberOf({ RenewedPolicyNo, PreviousPolicyNumber }: RenewalRow) {
    return (this.isRenewed ? RenewedPolicyNo : PreviousPolicyNumber) ?? ''
  }

  /** A policy's last day counts as over. */
  isOver({ PolicyEndDate }: RenewalRow) {
    const end = dateOf(dashed(PolicyEndDate ?? ''))
    return !!end && end <= now()
  }

  expiresOnFun(row: RenewalRow) {
    if (!row.PolicyEndDate) return ''
    const label = this.isRenewed ? 'Renewed policy date' : this.isOver(row) ? 'Expired on' : 'Expires on'
    return `${label} ${dashed(row.PolicyEndDate)}`
  }

  contactUser({ MobileNo }: RenewalRow) {
    if (MobileNo) this.app.phone.dial(MobileNo)
    else this.app.service.showToast('Mobile number not available')
  }

  onPaymentButtonClick({ FirstName, MobileNo, ClientEmailId, ...row }: RenewalRow) {
    this.app.single(RenewalService).updaterenewalPolicyRenew({
      insertedDate: row.PolicyEndDate,
      policyNumber: row.PreviousPolicyNumber,
      productType: row.LOB || row.ProductType,
      cName: FirstName,
      cEmail: ClientEmailId,
      cNumber: MobileNo,
      flow: 'UPcomm',
    })
    return this.app.nav.push('RenewalsPremiumBreakupIncompletePage')
  }
}
