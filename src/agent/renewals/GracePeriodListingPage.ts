import dayjs from 'dayjs'
import { ServicePage } from '../../app/service-page'
import { now } from '../../core/clock'
import { dateOf } from '../../core/dates'
import { PagedList } from '../../kits/listing/PagedList'
import { codeOfProduct } from './filters'
import { RenewalService } from './RenewalService'

interface DueParams {
  productType?: string
  /** "DD-MM-YYYY" */
  Date?: string
  FilterType?: string
}

interface DueRow {
  PolicyNumber: string
  /** "DD-MM-YYYY" */
  ExpiryDate: string
  IsGrace?: string
  IsExpire?: string
  LOB?: string
  MajorClass?: string
  InsuredName?: string
  ClientEmailId?: string
  ClientMobileNo?: string
  Contracttype?: string
}

const refusals = {
  'Grace period': 'Policies in grace period cannot be renewed on the app. Please contact the nearest branch.',
  Expired: 'Expired policies cannot be renewed on the app. Please contact the nearest branch.',
}

/** The policies that fall due around a day. */
export class GracePeriodListingPage extends ServicePage<DueParams> {
  static override view = () => import('./GracePeriodListingView.vue')
  FilterType = this.params.FilterType ?? ''
  readonly list = new PagedList<DueRow>(
    this.app,
    {
      path: 'Dashboard.svc/GetUpcomingRenewalData',
      record: () => ({
        Date: this.params.Date,
        productType: codeOfProduct(this.params.productType) ?? 'all',
        FilterType: this.FilterType,
      }),
      rows: ({ PolicyData }) => PolicyData,
      whole: [],
    },
    answer => this.refuse(answer),
  )

  override async load() {
    await this.list.show()
    if (this.FilterType !== 'expired' || this.list.failed) return
    // The list of what can still be renewed takes the place of the expired ones.
    this.FilterType = 'upcoming'
    await this.list.reload()
  }

  notefun({ ExpiryDate }: DueRow) {
    const days = dayjs(dateOf(ExpiryDate)).diff(dayjs(now()).startOf('day'), 'day')
    return days > 0 ? `Policy Expired in ${days} days` : 'Policy Expired'
  }

  notefunGrace({ IsGrace, IsExpire }: DueRow): keyof typeof refusals | undefined {
    return IsGrace === 'Y' ? 'Grace period' : IsExpire === 'Y' ? 'Expired' : undefined
  }

  nextpageClick(row: DueRow) {
    const { nav, service } = this.app
    const { ClientEmailId, ClientMobileNo } = row
    const status = this.notefunGrace(row)
    if (status) return service.showToast(refusals[status])
    this.app.single(RenewalService).updaterenewalPolicyRenew({
      insertedDate: row.ExpiryDate,
      policyNumber: row.PolicyNumber,
      productType: row.LOB || this.params.productType,
      cName: row.InsuredName,
      cEmail: ClientEmailId,
      cNumber: ClientMobileNo,
      mobileFromService: ClientMobileNo,
      emailFromService: ClientEmailId,
      flow: 'UPcomm',
      contracttype: row.Contracttype,
    })
    return nav.push('RenewalPremiumBreakupPage')
  }
}
