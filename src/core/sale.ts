export type SaleKey =
  // The customer.
  | 'propName'
  | 'email'
  | 'mobile'
  | 'image'
  | 'CKYC'
  | 'ckyc_number'
  | 'ReferenceNo'
  // The quote and the proposal.
  | 'quickQuoteMembersDetails'
  | 'familysumQQ'
  | 'familySumAmtQQ'
  | 'ShowDetails'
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
  /** Where the proposer lives, for the products that are priced by it. */
  readonly HOR_Add = { pincode: '', zone: '', city: '', state: '' }
  /** The plan choice of Health Rellow. */
  readonly HRW = { selectedPlan: '1X', BaseSubLimit: 'Standard', optSubLimitToggle: false }
  /** The co-payment of Quenby Bima. */
  coPaymentVal = 'N'
  /** Typed on the health declaration page. */
  additionalnformationDeclairation = ''
  /** What single products remember beside that, by class. */
  readonly memories = new Map<unknown, unknown>()
}
