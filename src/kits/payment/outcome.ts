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

/** What the back end tells of a payment. Any property may be missing. */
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

/** Whether a bill is paid: then it has a number. Without one, "0" may only mean that the bill was found. */
export const isPaid = (answer: Told): answer is Coded<'0'> =>
  answer?.ReturnCode === '0' && [answer.Data?.PolicyNo, answer.Data?.TransactionID].some(isNumber)

/** Whether money is on its way. "500" says so only with a transaction; otherwise it stands for any fault. */
export const isPending = (answer: Told): answer is Coded<'806' | '500'> =>
  answer?.ReturnCode === '806' || (answer?.ReturnCode === '500' && isNumber(answer.Data?.TransactionID))

/** After these answers many pages lead to sign-in at once. */
export const endsSession = (answer: Answer | undefined): answer is Answer =>
  answer?.ReturnCode === '807' || answer?.ReturnCode === '500'
