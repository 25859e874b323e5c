import type { App } from '../../app/app'
import { listOf } from '../../core/answer'
import { Sale } from '../../core/sale'
import { Watched } from '../../core/watched'

interface ProductRow {
  DisplayValue: string
  StoreValue: string
  /** A policy number of that product, as an example. */
  Placeholder: string
}

/** A renewal in progress: all that belongs to one customer, so that nothing of it can reach another. */
export class Renewal extends Watched {
  /** The policy that falls due, and its last day. */
  policyNumber = ''
  insertedDate = ''
  /** As the product list or the row of a list calls it. */
  productType = ''
  /** The contact as the agent confirmed it. */
  cName = ''
  cEmail = ''
  cNumber = ''
  /** The contact as the back end sent it. Only health policies bring a name, and that cannot be corrected. */
  nameFromService = ''
  emailFromService = ''
  mobileFromService = ''
  /** "UPcomm": opened from a list, "Normal": found by its number. */
  flow: '' | 'Normal' | 'UPcomm' = ''
  contracttype = ''
  DOB = ''
  clientId = ''
  memberStatus = ''
  gender = ''
  /** Of a vehicle: its number, and its premium as the search told it. */
  regNo = ''
  motorPremium: string | number = ''
  /** What the KYC registry knows the customer by: a number of its own, or else a reference. */
  ckyc_number = ''
  ReferenceNo = ''
  /** The enquiry that is paid, and its amount: both are empty until the renewal has a price. */
  enqID = ''
  amount: string | number = ''
}

/** What the renewal pages share during a run. */
export class RenewalService extends Watched {
  prodType: ProductRow[] = []

  constructor(private readonly app: App) {
    super()
  }

  get renewalPolicyObj() {
    return this.app.ofSale(Renewal)
  }

  async fetchProdTypeDropDown() {
    const answer = await this.app.service.ask<{ liDropDown?: ProductRow[] } | null>(
      'RODazave.svc/GetDropDownValues',
      { sType: 'RP' },
      { signedOut: true, plain: true, quiet: true },
    )
    const types = listOf(answer?.Data?.liDropDown).filter(({ DisplayValue }) => DisplayValue)
    if (types.length) this.prodType = types
  }

  /** Begins a renewal with what is known of it; a list's row may lack something, or have numbers for texts. */
  updaterenewalPolicyRenew(known: { [name in keyof Renewal]?: Renewal[name] | null } = {}) {
    const present = Object.entries(known).flatMap(([name, value]) =>
      value == null ? [] : [[name, `${value}`]],
    )
    this.app.session.sale = new Sale()
    Object.assign(this.renewalPolicyObj, Object.fromEntries(present))
  }

  /** The line of business that a policy is renewed under; undefined if the app cannot renew it. */
  lineOf({ productType, flow }: Renewal): 'HKL' | 'motor' | undefined {
    const named = plain(productType)
    const row = this.prodType.find(row => [row.DisplayValue, row.StoreValue].map(plain).includes(named))
    const code = plain(row?.StoreValue ?? productType)
    if (['hkl', 'health'].includes(code)) return 'HKL'
    // "mot" is what the app calls a car or bike when it prices one from a list: the renewal comes back under that name.
    const isMotor = ['motor', 'car', 'bike', 'mot'].includes(code) || (row && flow === 'UPcomm')
    return isMotor ? 'motor' : undefined
  }
}

/** Lists may write the same product with other capitals. */
const plain = (product: string) => `${product}`.toLowerCase()
