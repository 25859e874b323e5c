import type { App } from '../../app/app'
import { Watched } from '../../core/watched'

interface ProductRow {
  DisplayValue: string
  StoreValue: string
  /** A policy number of that product, as an example. */
  Placeholder: string
}

/** A renewal in progress: all that belongs to one customer, so that nothing of it can reach another. */
export interface Renewal {
  /** The policy that falls due, and its last day. */
  policyNumber: string
  insertedDate: string
  /** As the product list or the row of a list calls it. */
  productType: string
  /** The contact as the agent confirmed it, and as the back end sent it. */
  cName: string
  cEmail: string
  cNumber: string
  emailFromService: string
  mobileFromService: string
  /** "UPcomm": opened from a list, "Normal": found by its number. */
  flow: '' | 'Normal' | 'UPcomm'
  contracttype: string
  DOB: string
  clientId: string
  memberStatus: string
  gender: string
  /** Of a vehicle: its number, and its premium as the search told it. */
  regNo: string
  motorPremium: string | number
  /** What the KYC registry knows the customer by: a number of its own, or else a reference. */
  ckyc_number: string
  ReferenceNo: string
  /** What is paid, and how much: empty until the back end has told both. */
  enqID: string
  amount: string | number
}

const blank: Renewal = {
  policyNumber: '',
  insertedDate: '',
  productType: '',
  cName: '',
  cEmail: '',
  cNumber: '',
  emailFromService: '',
  mobileFromService: '',
  flow: '',
  contracttype: '',
  DOB: '',
  clientId: '',
  memberStatus: '',
  gender: '',
  regNo: '',
  motorPremium: '',
  ckyc_number: '',
  ReferenceNo: '',
  enqID: '',
  amount: '',
}

/** What the renewal pages share during a run. */
export class RenewalService extends Watched {
  prodType: ProductRow[] = []
  renewalPolicyObj: Renewal = { ...blank }

  constructor(private readonly app: App) {
    super()
  }

  async fetchProdTypeDropDown() {
    const answer = await this.app.service.ask<{ liDropDown: ProductRow[] }>(
      'RODazave.svc/GetDropDownValues',
      { sType: 'RP' },
      { signedOut: true, plain: true, quiet: true },
    )
    if (answer?.Data) this.prodType = answer.Data.liDropDown ?? []
  }

  /** Begins a renewal with what is known of it; a list's row may lack something. */
  updaterenewalPolicyRenew(known: { [name in keyof Renewal]?: Renewal[name] | null } = {}) {
    const present = Object.entries(known).filter(([, value]) => value != null)
    this.renewalPolicyObj = { ...blank, ...Object.fromEntries(present) }
  }

  /** How a renewal is asked for; undefined where the app cannot renew such a policy. */
  lineOf({ productType, flow }: Renewal): 'HKL' | 'motor' | undefined {
    const row = this.prodType.find(row => [row.DisplayValue, row.StoreValue].includes(productType))
    const code = row?.StoreValue ?? productType
    if (['HKL', 'Health'].includes(code)) return 'HKL'
    const isMotor = ['motor', 'Car', 'Bike'].includes(code) || (row && flow === 'UPcomm')
    return isMotor ? 'motor' : undefined
  }
}
