import { firstUnmet, OTHER_COVERS } from '../products/product'
import { productNamed, products } from '../products/products'
import { type Context, Refusal, type Service, type Services } from '../protocol'
import type { Contact, KycResult, Offer, Proposal, Quote, State } from '../records'
import { nextNumber } from '../state'
import { ownOffer } from './quotes'
import { mustBeUnpaid } from './unpaid'

const lastStageOf = ({ productType }: Quote) => productNamed(productType).lastStage ?? '6'

const saveProposal: Service = (record, context) => {
  const { state, session, now } = context
  const { quote, offer } = ownOffer(record, context)
  const { QuotationID } = quote
  const product = productNamed(quote.productType)
  mustBeUnpaid(QuotationID, state)
  if (!/^[1-6]$/.test(record.stage)) throw new Refusal('The stage of the proposal is unknown.')
  const missing =
    firstMissing(record, quote, state.kycResults[quote.RefrenceNo]) ?? product.lacks(record, quote)
  if (missing) throw new Refusal(missing)
  const due = product.due?.(record, quote) ?? offer
  if (!due.premium || pricedAgain(record, quote, due) !== due.premium) throw new Refusal(OTHER_COVERS)

  const pID =
    state.proposals[QuotationID]?.pID ?? `P${String(nextNumber(state, 'proposal')).padStart(7, '0')}`
  state.proposals[QuotationID] = {
    ...state.proposals[QuotationID],
    pID,
    QuotationID,
    UID: offer.UID,
    offer: due,
    stage: record.stage,
    text: JSON.stringify(record),
    saved: now.toISOString(),
    confirmed: false,
  }
  if (session && record.stage === lastStageOf(quote)) session.lastProposal = QuotationID
  return { Data: { pID, QuotationID, UID: offer.UID } }
}

/** What a saved proposal would cost for this term and way to pay, priced as on the day of its quotation. */
export function pricedAgain(record: any, quote: Quote, way: Pick<Offer, 'Duration' | 'Installment'>) {
  const { Duration, Installment } = way
  const { Client, Risk } = record
  const { at, address } = quote.priced ?? { at: quote.created, address: Client.Address1 }
  const asked = {
    ...record,
    Duration: [Duration],
    Installments: [Installment],
    Client: { ...Client, Address1: address },
    Risk: { ...Risk, BeneficiaryDetails: Risk.BeneficiaryDetails?.map(asQuoted(quote)) },
  }
  const { offers } = productNamed(quote.productType).price(asked, new Date(at))
  return offers.find(offer => offer.Duration === Duration && offer.Installment === Installment)?.premium
}

/**
 * Adds to a person's saved row what it leaves out of the priced one. Saves may name the persons in another order, and
 * only the enquiry tells the variant of a plan.
 */
const asQuoted =
  ({ members }: Quote) =>
  (row: any, i: number) => {
    const quoted = members.find(({ MemberId }) => Number(MemberId) === Number(row.MemberId)) ?? members[i]
    return { ...quoted, ...row, Plantype: quoted?.Plantype }
  }

/** What the saves of every product need: a contact, and the KYC check where there was one. */
function firstMissing(record: any, quote: Quote, kyc?: KycResult): string | undefined {
  const { Client } = record
  const address = Client.Address1
  const kycNamed = () =>
    kyc?.ckyc_number ? Client.CKYCNo === kyc.ckyc_number : Client.CKYCRefNo === quote.RefrenceNo
  return firstUnmet(
    [
      [1, Client.FirstName?.trim(), 'The name of the proposer is missing.'],
      [1, /^\d{10}$/.test(address?.MobileNo), 'The mobile number of the proposer is not valid.'],
      [1, /^\S+@\S+\.\S+$/.test(address?.EmailAddr), 'The e-mail address of the proposer is not valid.'],
      [2, !kyc || kycNamed(), 'The KYC check of the proposer is not mentioned.'],
      [3, address?.AddrLine1?.trim(), 'The address of the proposer is missing.'],
      [3, /^\d{6}$/.test(address?.Pincode), 'The pincode of the proposer is not valid.'],
      [6, /^[YN]$/.test(record.wFlag), 'The consent to messages is missing.'],
    ],
    record,
  )
}

/** The proposal that a request names, where it is the agent's own. */
export function ownProposal(ids: { QuotationID: string; UID: string }, context: Context): Proposal {
  const { quote, offer } = ownOffer(ids, context)
  const proposal = context.state.proposals[quote.QuotationID]
  if (proposal?.UID !== offer.UID) throw new Refusal('This proposal was not found.')
  return proposal
}

export function customerOf({ text }: Proposal): Contact & { name: string } {
  const { FirstName, Address1 } = JSON.parse(text).Client
  return { name: FirstName, email: Address1.EmailAddr, mobile: Address1.MobileNo }
}

/** Whether the last save was the one that the customer is asked to confirm. */
export const isComplete = ({ QuotationID, stage }: Proposal, { quotes }: State) =>
  stage === lastStageOf(quotes[QuotationID])

export const proposals: Services = {
  ...Object.fromEntries(
    products.flatMap(({ services: { selling, cipherAnswer } }) =>
      selling.map(file => [`${file}/Proceed_Policy`, { answer: saveProposal, cipherAnswer }]),
    ),
  ),
}
