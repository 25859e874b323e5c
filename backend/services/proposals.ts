import { plainDate } from '../dates'
import { products } from '../products/products'
import { type Context, Refusal, type Service, type Services } from '../protocol'
import { nextNumber } from '../state'
import type { KycResult } from './kyc'
import { mustBeUnpaid } from './ledger'
import type { Contact } from './messages'
import { ownOffer, type Quote } from './quotes'

/** The last saved state of a proposal; every save replaces the one before. */
export interface Proposal {
  pID: string
  QuotationID: string
  UID: string
  stage: string
  /** The record as the app sent it, for the day it is taken up again. */
  text: string
  saved: string
  /** The customer has confirmed this state with a one-time password. */
  confirmed: boolean
  /** When the customer was last sent the proposal. */
  sent?: string
}

/** The stage that the customer confirms. */
const LAST_STAGE = '6'

const saveProposal: Service = (record, context) => {
  const { state, session, now } = context
  const { quote, offer } = ownOffer(record, context)
  const { QuotationID } = quote
  mustBeUnpaid(QuotationID, state)
  if (!/^[1-6]$/.test(record.stage)) throw new Refusal('The stage of the proposal is unknown.')
  const missing = firstMissing(record, quote, offer.premium, state.kycResults[quote.RefrenceNo])
  if (missing) throw new Refusal(missing)

  const pID =
    state.proposals[QuotationID]?.pID ?? `P${String(nextNumber(state, 'proposal')).padStart(7, '0')}`
  state.proposals[QuotationID] = {
    ...state.proposals[QuotationID],
    pID,
    QuotationID,
    UID: offer.UID,
    stage: record.stage,
    text: JSON.stringify(record),
    saved: now.toISOString(),
    confirmed: false,
  }
  if (session && record.stage === LAST_STAGE) session.lastProposal = QuotationID
  return { Data: { pID, QuotationID, UID: offer.UID } }
}

/** What the proposal still lacks at its stage, told to the agent. */
function firstMissing(record: any, quote: Quote, premium: number, kyc?: KycResult): string | undefined {
  const { stage, Client, Risk } = record
  const rows: any[] = Risk.BeneficiaryDetails ?? []
  const address = Client.Address1
  const kycNamed = () =>
    kyc?.ckyc_number ? Client.CKYCNo === kyc.ckyc_number : Client.CKYCRefNo === quote.RefrenceNo
  const needs: [fromStage: number, met: unknown, message: string][] = [
    [1, Client.FirstName?.trim(), 'The name of the proposer is missing.'],
    [1, /^[6-9]\d{9}$/.test(address?.MobileNo), 'The mobile number of the proposer is not valid.'],
    [1, /^\S+@\S+\.\S+$/.test(address?.EmailAddr), 'The e-mail address of the proposer is not valid.'],
    [1, samePersons(rows, quote.members), 'The insured persons are not those of the quotation.'],
    [2, address?.AddrLine1?.trim(), 'The address of the proposer is missing.'],
    [2, /^\d{6}$/.test(address?.Pincode), 'The pincode of the proposer is not valid.'],
    [2, Client.Occupation, 'The occupation of the proposer is missing.'],
    [2, plainDate(Client.DOB), 'The date of birth of the proposer is not valid.'],
    [2, premium <= 100_000 || Client.PANNo, 'The PAN of the proposer is missing.'],
    [2, rows.every(row => row.InsuredName?.trim()), 'The name of an insured person is missing.'],
    [2, !kyc || kycNamed(), 'The KYC check of the proposer is not mentioned.'],
    [3, rows.every(row => row.NomineeName?.trim()), 'The nominee of an insured person is missing.'],
    [3, rows[0]?.NomineeRelation?.trim(), 'The relation of the nominee is missing.'],
    [3, rows.every(nomineeOfAge), 'A nominee under 18 needs an appointee.'],
    [6, rows.every(row => row.InsuredGender), 'The gender of an insured person is missing.'],
    [6, /^[YN]$/.test(record.wFlag), 'The consent to messages is missing.'],
    [6, [0, 1].includes(record.SentToOutSourcePrint), 'The choice of a printed policy is missing.'],
  ]
  return needs.find(([fromStage, met]) => !met && Number(stage) >= fromStage)?.[2]
}

const nomineeOfAge = ({ NomineeAge, AppointeeName }: any) =>
  !NomineeAge || Number.parseFloat(NomineeAge) >= 18 || AppointeeName?.trim()

/** Nobody who was priced may be left out or swapped. */
function samePersons(rows: any[], priced: any[]) {
  const person = (row: any) => [row.Relation, plainDate(row.InsuredDob), Number(row.SumInsured)].join()
  return rows.map(person).sort().join(';') === priced.map(person).sort().join(';')
}

/** The proposal that a request names, where its three ids belong together. */
export function ownProposal(ids: { QuotationID: string; UID: string; PID?: string }, context: Context) {
  const { quote, offer } = ownOffer(ids, context)
  const proposal = context.state.proposals[quote.QuotationID]
  if (!proposal || proposal.UID !== offer.UID || (ids.PID ?? proposal.pID) !== proposal.pID) {
    throw new Refusal('This proposal was not found.')
  }
  return { quote, offer, proposal }
}

export function contactOf({ text }: Proposal): Contact {
  const { EmailAddr, MobileNo } = JSON.parse(text).Client.Address1
  return { email: EmailAddr, mobile: MobileNo }
}

/** Marks the proposal that the session saved last as confirmed by the customer. */
export function confirmProposal({ state, session }: Context) {
  const proposal = state.proposals[session?.lastProposal ?? '']
  // Going back saves an earlier stage: what the customer was asked about no longer stands.
  if (proposal?.stage !== LAST_STAGE) throw new Refusal('There is no proposal to confirm.')
  proposal.confirmed = true
}

export const proposals: Services = Object.fromEntries(
  products.map(({ services }) => [`${services.selling}/Proceed_Policy`, saveProposal]),
)
