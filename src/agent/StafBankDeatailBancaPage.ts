import { ServicePage } from '../app/service-page'
import { listOf } from '../core/answer'
import { refusalOf } from '../core/refusals'

interface BankAnswer {
  Status: string
  Message: string | null
  Data: BankRow[] | null
}
type BankRow = Record<'vchBankBranchCode' | 'vchBank_StaffCode' | 'vchBank_StaffName', string | number | null>

const asText = (value: unknown) => String(value ?? '')

/** The branch and the member of staff for whom a bank's user sells. */
export class StafBankDeatailBancaPage extends ServicePage {
  static override view = () => import('./StafBankView.vue')
  bankBranchCodeList: string[] = []
  staffCodeList: { code: string; name: string }[] = []
  /** The lists did not arrive. */
  failed = false
  bankBranchCode = ''
  StaffCode = ''
  staffName = ''

  get username() {
    return this.app.session.get('username')
  }
  get AccountTypeID() {
    return this.app.session.get('AccountTypeID')
  }

  override load() {
    this.getStaffDetails()
  }

  async getStaffDetails() {
    const record = { IMDCode: this.username }
    const answer = await this.app.service.ask('RODazave.svc/CMStaffBank', record)
    const { Status, Message, Data } = bankAnswer(answer) ?? {}
    const rows = Status === 'Success' ? listOf(Data) : []
    this.failed = !rows.length
    if (rows.length) {
      // A branch may have a row for each of its staff.
      const branches = new Set(rows.map(row => asText(row.vchBankBranchCode)))
      this.bankBranchCodeList = [...branches].filter(Boolean).sort()
      const staff = rows.map(row => ({
        code: asText(row.vchBank_StaffCode),
        name: asText(row.vchBank_StaffName),
      }))
      this.staffCodeList = staff.filter(
        ({ code }, i) => code && staff.findIndex(other => other.code === code) === i,
      )
    } else if (Status === 'Failure') {
      // This user cannot go on: OK leads to sign-in.
      this.showServicePopup(`${Message ?? ''} Please contact our nearest Branch office.`.trim(), 807)
    } else this.refuse(answer)
  }

  staffcodeChange() {
    this.staffName = this.staffCodeList.find(({ code }) => code === this.StaffCode)?.name ?? ''
  }

  goToNextPage() {
    const { service, session, nav } = this.app
    const { bankBranchCode, StaffCode, staffName } = this
    const refusal = refusalOf(
      [
        [!bankBranchCode, 'Please select bank branch code', 'bankBranchCode'],
        [!staffName, 'Staff name cannot blank', 'StaffCode'],
      ],
      this,
    )
    if (refusal) return service.showToast(refusal)
    session.bankStaff = { bankBranchCode, StaffCode, staffName }
    nav.push('LandingScreenPage', { page: 'Login' })
  }
}

/** This service answers with a JSON text of its own. It sends the usual record only if the session has ended. */
function bankAnswer(answer: unknown): Partial<BankAnswer> | undefined {
  try {
    return JSON.parse(String(answer)) ?? undefined
  } catch {
    return undefined
  }
}
