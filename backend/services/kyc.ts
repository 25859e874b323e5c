import { type Context, Refusal, type Service, type Services } from '../protocol'

/** Whom a KYC check is about: the proposer of a quotation, or the holder of a policy that is renewed. */
export function kycCase(id: string, { state, agent }: Context): { id: string; born?: string } {
  const quote = Object.values(state.quotes).find(({ RefrenceNo }) => RefrenceNo === id)
  const policy = state.policies.find(({ PolicyNo }) => PolicyNo === id)
  if ((quote ?? policy)?.username !== agent?.username) throw new Refusal('This quotation was not found.')
  // A proposer who is not insured was quoted without a date of birth.
  const proposer = quote?.members.find(({ Relation, InsuredRelation = Relation }) =>
    /^self$/i.test(InsuredRelation),
  )
  return { id, born: policy?.holder.born ?? proposer?.InsuredDob }
}

const getResult: Service = ({ proposal_id }, context) => {
  const api_result = context.state.kycResults[kycCase(proposal_id, context).id]
  if (!api_result) throw new Refusal('The proposer has not passed the KYC check yet.')
  return { Data: { api_result } }
}

export const kyc: Services = {
  'CKYC.svc/GetCKYCEncDetails': { answer: getResult, cipherAnswer: true },
  'CKYC.svc/GetCKYCDetails': getResult,
  'RODazave.svc/ABHAProcess': {
    signedOut: true,
    plainRequest: true,
    // One page of the app makes the address itself, with this token.
    beside: { Table: [{ Message: 'Valid', Token: 'health-account' }] },
    answer: (_, { baseUrl }) => ({
      ReturnCode: '200',
      Data: { RedirectURL: `${baseUrl}ABHAProcess/web/#/app-home-page` },
    }),
  },
}
