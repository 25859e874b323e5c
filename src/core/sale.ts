const noAddress = {
  pincode: '',
  zone: '',
  city: '',
  state: '',
  propName: '',
  email: '',
  mobile: '',
  address: '',
  address2: '',
  address3: '',
}

export type SaleKey =
  // The customer.
  | 'propName'
  | 'email'
  | 'mobile'
  | 'address'
  | 'address2'
  | 'address3'
  | 'city'
  | 'state'
  | 'image'
  | 'CKYC'
  | 'ckyc_number'
  | 'ReferenceNo'
  // The quote and the proposal.
  | 'quickQuoteMembersDetails'
  | 'familysumQQ'
  | 'familySumAmtQQ'
  | 'MembersShownOnforBuy'
  | 'ShowDetails'
  | 'withoutSelf'
  | 'selectDeduction'
  | 'selectedSI'
  | 'selectedPlanType'
  | 'ProposerDetails'
  | 'planCardDetails'
  | 'isViewPopped'
  | 'KeralaCESS'
  | 'quoteno'
  | 'QuotationID'
  | 'policyID'
  | 'confirmation'
  | 'RefNO'

/**
 * What the pages of one sale share. Every sale has a memory of its own, and a page that comes back finds the one
 * of its own sale: nothing of another customer's can get in.
 */
export class Sale {
  /** What the session holds of it, by key. */
  readonly texts = new Map<SaleKey, string>()
  /** Residence and contact of the proposer, for the products that share them. */
  readonly HOR_Add = { ...noAddress }
  /** The plan choice of Health Rellow. */
  readonly HRW = { selectedPlan: '1X', BaseSubLimit: 'Standard', optSubLimitToggle: false }
  /** The co-payment of Quenby Bima. */
  coPaymentVal = 'N'
  /** Typed on the health declaration page. */
  additionalnformationDeclairation = ''
  /** What single products remember beside that, by class. */
  readonly memories = new Map<unknown, unknown>()
}
