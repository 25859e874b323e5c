import dayjs from 'dayjs'
import { ServicePage } from '../../app/service-page'
import { now } from '../../core/clock'
import { dashed, dateOf, dateText } from '../../core/dates'
import { pickDate } from '../../core/pick-date'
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
  ExpiryDate?: string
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

/** The policies of one product that fall due around a date. */
export class GracePeriodListingPage extends ServicePage<DueParams> {
  static override view = () => import('./GracePeriodListingView.vue')
  selectedDate = this.params.Date ?? dateText(now())
  productType = codeOfProduct(this.params.productType) ? this.params.productType : 'All'
  private FilterType = this.params.FilterType ?? 'upcoming'
  readonly list = new PagedList<DueRow>(
    this.app,
    {
      path: 'Dashboard.svc/GetUpcomingRenewalData',
      record: () => ({
        Date: this.selectedDate,
        productType: codeOfProduct(this.productType) ?? 'all',
        FilterType: this.FilterType,
      }),
      rows: ({ PolicyData }) => PolicyData,
      whole: [],
    },
    answer => this.refuse(answer),
  )

  override load() {
    return this.GetUpcomingRenewalData()
  }

  async GetUpcomingRenewalData() {
    await this.list.reload()
    // If expired policies were asked for and came, the policies that can still be renewed take their place.
    if (this.FilterType !== 'expired' || !this.list.PageNumber) return
    this.FilterType = 'upcoming'
    await this.list.reload()
  }

  /** At each key in the date. */
  onDateChange() {
    if (this.selectedDate.length < 10) return
    if (dateOf(this.selectedDate)) return this.GetUpcomingRenewalData()
    this.app.service.showToast({ toast: 'Invalid Date', field: 'selectedDate' })
  }

  async DatePick() {
    const date = await pickDate(this.app.phone, this.selectedDate, { start: now() })
    if (!date) return
    this.selectedDate = date
    await this.GetUpcomingRenewalData()
  }

  notefun({ ExpiryDate }: DueRow) {
    const end = dateOf(dashed(ExpiryDate ?? ''))
    if (!end) return ''
    const days = dayjs(end).diff(dayjs(now()).startOf('day'), 'day')
    return days > 0 ? `Policy Expired in ${days} days` : 'Policy Expired'
  }

  notefunGrace({ IsGrace, IsExpire }: DueRow): keyof typeof refusals | undefined {
    return IsGrace === 'Y' ? 'Grace period' : IsExpire === 'Y' ? 'Expired' : undefined
  }

  nextpageClick(row: DueRow) {
    const { nav, service } = this.app
    const status = this.notefunGrace(row)
    if (status) return service.showToast(refusals[status])
    this.app.single(RenewalService).updaterenewalPolicyRenew({
      insertedDate: row.ExpiryDate,
      policyNumber: row.PolicyNumber,
      productType: row.LOB || (codeOfProduct(this.productType) ? this.productType : row.MajorClass),
      cName: row.InsuredName,
      cEmail: row.ClientEmailId,
      cNumber: row.ClientMobileNo,
      flow: 'UPcomm',
      contracttype: row.Contracttype,
    })
    return nav.push('RenewalPremiumBreakupPage')
  }
}
