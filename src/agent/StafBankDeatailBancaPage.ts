import { ServicePage } from '../app/service-page'

interface BankRow {
  vchBankBranchCode: string | null
  vchBank_StaffCode: string | null
  vchBank_StaffName: string | null
}

interface BankAnswer {
  Status: string
  Message: string
  Data: BankRow[]
}

/** The branch and the member of staff for whom a bank's user sells. */
export class StafBankDeatailBancaPage extends ServicePage {
  static override view = () => import('./StafBankView.vue')
  bankBranchCodeList: string[] = []
  staffCodeList: BankRow[] = []
  bankBranchCode = ''
  StaffCode = ''
  staffName = ''
  private isRefused = false

  get username() {
    return this.app.session.get('username')
  }
  get AccountTypeID() {
    return this.app.session.get('AccountTypeID')
  }

  override load() {
    this.getStaffDetails()
  }

  private async getStaffDetails() {
    // This service answers with a text of its own, without the usual wrapper.
    const text: unknown = await this.app.service.ask('RODazave.svc/CMStaffBank', { IMDCode: this.username })
    const answer = bankAnswer(text)
    this.isRefused = answer?.Status === 'Failure'
    if (answer?.Status === 'Success' && answer.Data) {
      this.bankBranchCodeList = answer.Data.flatMap(row => row.vchBankBranchCode ?? []).sort()
      this.staffCodeList = answer.Data.filter(row => row.vchBank_StaffCode)
    } else if (this.isRefused) {
      this.showServicePopup(`${answer?.Message ?? ''} Please contact our nearest Branch office.`.trim())
    } else this.refuse()
  }

  /** Nobody can go on without the lists: who was refused them signs in anew, a lost answer is asked for again. */
  override serviceResponseOkButton() {
    super.serviceResponseOkButton()
    if (this.isRefused) this.app.nav.push('LoginPage')
    else this.getStaffDetails()
  }

  staffcodeChange() {
    const row = this.staffCodeList.find(({ vchBank_StaffCode }) => vchBank_StaffCode === this.StaffCode)
    this.staffName = row?.vchBank_StaffName ?? ''
  }

  goToNextPage() {
    const { service, nav } = this.app
    const { bankBranchCode, StaffCode, staffName } = this
    if (!bankBranchCode) {
      return service.showToast({ toast: 'Please select bank branch code', field: 'bankBranchCode' })
    }
    if (!staffName) return service.showToast({ toast: 'Staff name cannot blank', field: 'StaffCode' })
    Object.assign(service, { bankBranchCode, StaffCode, staffName, bankUser: this.username })
    nav.push('LandingScreenPage', { page: 'Login' })
  }
}

function bankAnswer(text: unknown): BankAnswer | undefined {
  try {
    return JSON.parse(String(text))
  } catch {
    return undefined
  }
}
