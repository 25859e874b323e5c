import { ServicePage } from '../../app/service-page'
import { listOf } from '../../core/answer'
import { matchEmail } from '../../core/checks'
import { now } from '../../core/clock'
import { dateOf, invalidDob } from '../../core/dates'
import { pickDate } from '../../core/pick-date'
import { type Fault, refusalOf } from '../../core/refusals'
import { tidy } from '../../core/words'
import { digitsOnly } from '../../ui/inputs'
import type { Refusal } from '../../ui/ui'
import type { DashboardRow } from '../dashboard/lists'
import { policyNumber } from '../renewals/policy-number'
import { RenewalService } from '../renewals/RenewalService'

/** The end date can be entered only after a valid start date. */
const noStart = { toast: 'Please enter valid Policy Start Date first', field: 'startDate' }
const WRONG_START = 'Please enter valid Policy Start Date'
const MISSING = 'Please fill all the details to proceed'

const everything = [
  'policyNo',
  'custName',
  'custEmailID',
  'custMobileNo',
  'transID',
  'startDate',
  'endDate',
  'product',
  'source',
  'zone',
] as const

/** Finds one policy by its number and its holder. */
export class SearchAndDownloadPage extends ServicePage {
  static override view = () => import('./SearchAndDownloadView.vue')
  private readonly renewals = this.app.single(RenewalService)
  readonly sources = ['Agent', 'Bank', 'Online']
  readonly zones = ['North', 'East', 'South', 'West']
  policyNo = ''
  custName = ''
  custEmailID = ''
  custMobileNo = ''
  transID = ''
  startDate = ''
  endDate = ''
  product = ''
  source = ''
  zone = ''

  get prodType() {
    return this.renewals.prodType
  }

  /** The search needs the list of products, which is missing if the app was started without a network. */
  override load() {
    if (!this.prodType.length) this.renewals.fetchProdTypeDropDown()
  }

  private get refusal() {
    const { custEmailID, custMobileNo, startDate } = this
    const missing = everything.map((field): Fault => [!this[field].trim(), MISSING, field])
    return refusalOf(
      [
        ...missing,
        [!matchEmail(custEmailID), 'Please enter valid email id', 'custEmailID'],
        [custMobileNo.length !== 10, 'Please enter 10 digit mobile number', 'custMobileNo'],
        [invalidDob(startDate, now()), WRONG_START, 'startDate'],
      ],
      this,
    )
  }

  private get isEndDateGreater() {
    const [start, end] = [dateOf(this.startDate), dateOf(this.endDate)]
    return !!start && !!end && start < end
  }

  async datePickStartDate() {
    const earliest = new Date(now().getFullYear() - 20, 1, 1)
    this.startDate =
      (await pickDate(this.app.phone, this.startDate, { start: now(), earliest, latest: now() })) ??
      this.startDate
  }

  async datePickEndDate() {
    if (invalidDob(this.startDate, now())) {
      this.startDate = ''
      return this.app.service.showToast({ ...noStart, stands: true })
    }
    const picked = await pickDate(this.app.phone, this.endDate, {
      start: now(),
      latest: new Date(2040, 1, 20),
    })
    if (!picked) return
    this.endDate = picked
    if (!this.isEndDateGreater) this.refuseEnd({ toast: 'End Date should be grater than Policy Start Date' })
  }

  /** At each key in the start date. */
  onDateChange2() {
    if (this.startDate.length === 10 && invalidDob(this.startDate, now())) {
      this.app.service.showToast({ toast: WRONG_START, field: 'startDate' })
    }
  }

  /** At each key in the end date. */
  onDateChange3() {
    if (!this.endDate) return
    if (invalidDob(this.startDate, now())) return this.refuseEnd(noStart)
    if (this.endDate.length === 10 && !this.isEndDateGreater) {
      this.refuseEnd({ toast: 'Policy End Date should be grater than Policy Start Date' })
    }
  }

  private refuseEnd(refusal: Refusal) {
    this.endDate = ''
    this.app.service.showToast({ field: 'endDate', stands: true, ...refusal })
  }

  async proceed() {
    if (this.refusal) return this.app.service.showToast(this.refusal)
    if (!this.ready('token')) return
    const { service, nav } = this.app
    const example = this.prodType.find(({ StoreValue }) => StoreValue === this.product)?.Placeholder
    this.policyNo = policyNumber(this.policyNo, example)
    const record = { fromdate: 'all', todate: 'all', PageNumber: 1, searchText: this.policyNo }
    const path = 'Dashboard.svc/GetPoliciesIssued_V1'
    const answer = await service.ask<{ Quotes?: DashboardRow[] } | null>(path, record)
    if (answer?.ReturnCode !== '0' && answer?.ReturnCode !== '101') return this.refuse(answer)
    const policy = listOf(answer.Data?.Quotes).find(row => this.isMeant(row))
    if (policy) await nav.push('HealthSearchAndDownloadViewDetalsPage', { policy })
    else service.showToast('No results found')
  }

  /** The back end may have the holder's first name only, or a title with it, and a country code before the number. */
  private isMeant({ PolicyNo, FirstName, MobileNo }: DashboardRow) {
    const [number, wanted, name, typed] = [PolicyNo, this.policyNo, FirstName, this.custName].map(plain)
    const isNamed = name.includes(typed) || typed.includes(name)
    return number === wanted && isNamed && digitsOnly(plain(MobileNo)).endsWith(this.custMobileNo)
  }
}

const plain = (text: unknown) => tidy(`${text ?? ''}`).toLowerCase()
