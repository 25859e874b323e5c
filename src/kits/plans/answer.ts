import type { CalculatedServiceResp, EchoedRequest } from '../../core/records'

/** `Data` of a premium enquiry. */
export interface EnquiryData {
  RefrenceNo: string
  QuotationID: string
  PurchaseResponse: PricedEntry[]
}

/** The price of one term and instalment. The member that holds its result is named by the product. */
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

/** The first result that an entry holds; undefined where it was not priced. */
export function pricedPolicy(entry: PricedEntry, ...members: (string | undefined)[]) {
  const results = members.map(member => member && entry[member]) as (
    | { Root?: { Policy?: PricedPolicy } }
    | undefined
  )[]
  const policy = results.find(Boolean)?.Root?.Policy
  return policy?.OutputRes && policy
}
