import { type Context, Refusal, type Service, type Services } from '../protocol'
import type { Quote } from './quotes'

/** What the registry found for a quotation's proposer, as the app reads it. */
export interface KycResult {
  ckyc_number: string
  registered_name: string
  dob: string | null
  age: string | null
  gender: string
  email: string
  mobile: string
  c_address: string
  p_address: string
}

export function quoteByReference(reference: string, { state, agent }: Context): Quote {
  const quote = Object.values(state.quotes).find(({ RefrenceNo }) => RefrenceNo === reference)
  if (!quote || quote.username !== agent?.username) throw new Refusal('This quotation was not found.')
  return quote
}

const getResult: Service = ({ proposal_id }, context) => {
  const { RefrenceNo } = quoteByReference(proposal_id, context)
  const api_result = context.state.kycResults[RefrenceNo]
  if (!api_result) throw new Refusal('The proposer has not passed the KYC check yet.')
  return { Data: { api_result } }
}

export const kyc: Services = {
  'CKYC.svc/GetCKYCEncDetails': { answer: getResult, cipherAnswer: true },
  'CKYC.svc/GetCKYCDetails': getResult,
}
