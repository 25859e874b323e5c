import { figure } from '../../core/amounts'
import { listOf } from '../../core/answer'
import type { CalculatedServiceResp, EchoedRequest } from '../../core/records'

/** `Data` of a premium enquiry. */
export interface EnquiryData {
  RefrenceNo: string
  QuotationID: string
  PurchaseResponse: PricedEntry[]
}

/** The price of one term and way to pay. Each product has its own name for the property with the result. */
export interface PricedEntry {
  Installment: string
  Duration: string
  UID: string
  [result: string]: unknown
}

export interface PricedPolicy {
  OutputRes: CalculatedServiceResp
  InputParameters: EchoedRequest
}

/** Whether a premium has the numbers by which it is bought. */
export const isNumbered = (
  { RefrenceNo, QuotationID }: Pick<EnquiryData, 'RefrenceNo' | 'QuotationID'>,
  entry?: Pick<PricedEntry, 'UID'>,
) => !!(RefrenceNo && QuotationID && entry?.UID)

/** Whether a premium has the numbers by which it is bought, and also a term and a way to pay. */
export const isWhole = (answer: EnquiryData, entry: PricedEntry) =>
  isNumbered(answer, entry) && !!entry.Duration && !!entry.Installment

/** The data of an enquiry's answer: the shortest term first, and terms and instalments as text, whatever came. */
export function enquiryData(data: EnquiryData): EnquiryData {
  const PurchaseResponse = listOf(data.PurchaseResponse)
    .map(entry => ({
      ...entry,
      Duration: String(entry.Duration ?? ''),
      Installment: String(entry.Installment ?? ''),
    }))
    .sort((one, other) => Number(one.Duration) - Number(other.Duration))
  return { ...data, PurchaseResponse }
}

/** The first result that an entry holds; undefined where it has no price. */
export function pricedPolicy(entry: PricedEntry, ...members: (string | undefined)[]) {
  const results = members.map(member => member && entry[member]) as (
    | { Root?: { Policy?: Partial<PricedPolicy> } }
    | undefined
  )[]
  const policy = results.find(Boolean)?.Root?.Policy
  const isPriced =
    figure(policy?.OutputRes?.PremWithServTax) > 0 && policy?.InputParameters?.BeneficiaryDetails?.Member
  return isPriced ? (policy as PricedPolicy) : undefined
}
