import { markRaw } from 'vue'
import type { Given } from './given'
import type { MemberCard } from './members'
import type { PlanCard } from './records'
import { Watched } from './watched'

/** Texts of a sale: who was written to last, and the quote. */
export type SaleKey =
  | 'propName'
  | 'email'
  | 'mobile'
  | 'quickQuoteMembersDetails'
  | 'familysumQQ'
  | 'familySumAmtQQ'
  | 'ShowDetails'
  | 'selectDeduction'
  | 'selectedSI'
  | 'selectedPlanType'
  | 'quoteno'
  | 'QuotationID'

/** Texts of a purchase. */
export const purchaseKeys = ['image', 'ckyc_number', 'ReferenceNo', 'KeralaCESS', 'policyID'] as const
export type PurchaseKey = (typeof purchaseKeys)[number]

/**
 * All that was entered for one buyer, and found out about him. Whoever else buys begins with a new one:
 * nothing has to be emptied, and nothing is forgotten.
 */
export class Purchase extends Watched {
  /** Its buyer's name. */
  buyer = ''
  /** All who buy or are insured, the proposer first. Every page of the proposal works on these cards. */
  members: MemberCard[] = []
  /** The same persons as they were quoted. */
  quoted: MemberCard[] = []
  /** The chosen premium. */
  card!: PlanCard
  /** It was saved earlier, and has no premiums to go back to. */
  isResumed = false
  /** Where the one-time password goes in place of the proposer's number. */
  otherNumber?: Given<string>
  /** What was ticked on the confirmation page, for a premium. */
  consents?: Given<object>
  /** Typed on the health declaration page. */
  additionalnformationDeclairation = ''
  /** What the session holds of it, by key. */
  readonly texts = new Map<PurchaseKey, string>()
}

/**
 * What the pages of one sale share. Every sale has a memory of its own, and a page that comes back finds the one
 * of its own sale: nothing of another customer's can get in.
 */
export class Sale {
  purchase = new Purchase()
  /** What the session holds of it, by key. */
  readonly texts = new Map<SaleKey, string>()
  /** Where the proposer lives, for the products that are priced by it. */
  readonly HOR_Add = { pincode: '', zone: '', city: '', state: '' }
  /** The plan choice of Health Rellow. */
  readonly HRW = { selectedPlan: '1X', BaseSubLimit: 'Standard', optSubLimitToggle: false }
  /** The co-payment of Quenby Bima. */
  coPaymentVal = 'N'
  /** What single products remember beside that, by class. */
  readonly memories = new Map<unknown, unknown>()

  constructor() {
    markRaw(this)
  }
}
