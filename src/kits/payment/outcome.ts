export type Ending = 'failed' | 'paid' | 'cheque' | 'link' | 'pending' | 'financing'

/** How a payment went, as the result page receives it. */
export interface PaymentOutcome {
  Result: Ending
  Data?: Details
  QuotationID?: string
  UID?: string
  ReferenceNo?: string
  /** Where a payment link went, if the agent could change it. */
  email?: string
  mobile?: string
  /** Only the mandate failed: the first premium was taken before. */
  firstPremiumTaken?: true
}

/** The data of the answer that told it: any member may be missing. */
export type Details = Partial<PaymentDetails & ChequeReceipt & FinancingLink> | null

interface PaymentDetails {
  TransactionID: string
  TransactionDate: string
  PremiumAmount: string | number
  BankTransactionID: string
  PolicyNo: string
  Email: string
  Mobile: string
  /** Address of the policy document. */
  PDF: string
}
interface ChequeReceipt {
  Amount: string | number
}
interface FinancingLink {
  webJourneyUrl: string
  transactionId: string
}
