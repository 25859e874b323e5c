import type { AppService } from '../../core/AppService'
import type { Answer } from '../../core/answer'

/** Path and record of a request to the back end, and how it is sent. */
export type Request = Parameters<AppService['ask']>

export type Ending = 'failed' | 'paid' | 'cheque' | 'link' | 'pending' | 'financing'

/** How a payment went, as the result page receives it. */
export interface PaymentOutcome {
  Result: Ending
  Data?: Details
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

type Told = Answer<Details> | undefined
type Coded<Code> = Answer<Details> & { ReturnCode: Code }

const isNumber = (text: string | undefined) => /[1-9]/.test(String(text))

/** What is paid has a number. Without one the same code may only say that the bill was found. */
export const isPaid = (answer: Told): answer is Coded<'0'> =>
  answer?.ReturnCode === '0' && [answer.Data?.PolicyNo, answer.Data?.TransactionID].some(isNumber)

/** Money is on its way. "500" stands for any fault where it names no transaction. */
export const isPending = (answer: Told): answer is Coded<'806' | '500'> =>
  answer?.ReturnCode === '806' || (answer?.ReturnCode === '500' && isNumber(answer.Data?.TransactionID))

/** After these answers many pages lead to sign-in at once. */
export const endsSession = (answer: Answer | undefined): answer is Answer =>
  answer?.ReturnCode === '807' || answer?.ReturnCode === '500'
