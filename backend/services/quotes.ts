import type { Priced } from '../products/product'
import { productNamed, productOf, products } from '../products/products'
import { type Context, Refusal, type Reply, type Service, type Services, signedIn } from '../protocol'
import type { Offer, Quote } from '../records'
import { nextNumber } from '../state'
import { mustBeUnpaid } from './unpaid'

/** The quotation and offer that a request names, where they belong to the agent who asks. */
export function ownOffer(ids: { QuotationID: string; UID: string }, context: Context) {
  const quote = ownQuote(ids.QuotationID, context)
  const offer = quote.offers[ids.UID]
  if (!offer) throw new Refusal('This premium is not part of the quotation.')
  return { quote, offer }
}

function ownQuote(id: string, { state, agent }: Context): Quote {
  const quote = state.quotes[id]
  if (!quote || quote.username !== agent?.username) throw new Refusal('This quotation was not found.')
  return quote
}

/**
 * Keeps what was priced, in a new quotation or in the one that the enquiry names, and answers the app. For most
 * products a repeated enquiry is answered with new numbers, but the proposal stays with the first quotation.
 */
export function quoted(priced: Priced, productType: string, asked: any, context: Context): Reply {
  if (!priced.offers.length) throw new Refusal('There is no such term or way to pay.')
  const quote = asked.QuotationID ? reopened(asked.QuotationID, context) : newQuote(productType, context)
  const isRepeated = asked.QuotationID && !productNamed(productType).namesQuotation
  const { QuotationID, RefrenceNo } = isRepeated ? newNumbers(context) : quote
  quote.members = priced.members
  quote.first ??= priced.members
  quote.priced = { at: context.now.toISOString(), address: asked.Client?.Address1 }
  const PurchaseResponse = priced.offers.flatMap(({ answer, ...way }) => {
    const { plan = '', Installment: pays, Duration: years } = way
    const offer: Offer = { UID: `${QuotationID}${plan}${pays[0]}${years}`, ...way }
    quote.offers[offer.UID] = offer
    const { UID, Installment, Duration } = offer
    return answer ? { Installment, Duration, UID, ...answer } : []
  })
  return { Data: { RefrenceNo, QuotationID, PurchaseResponse, ...priced.data?.(quote) } }
}

function newNumbers({ state }: Context) {
  const number = String(nextNumber(state, 'quote')).padStart(7, '0')
  return { QuotationID: `Q${number}`, RefrenceNo: `R${number}` }
}

function newQuote(productType: string, context: Context): Quote {
  const quote: Quote = {
    ...newNumbers(context),
    username: signedIn(context).username,
    created: context.now.toISOString(),
    productType,
    members: [],
    offers: {},
  }
  context.state.quotes[quote.QuotationID] = quote
  return quote
}

/** An earlier quotation, priced again: what its customer confirmed no longer holds. */
function reopened(id: string, context: Context): Quote {
  const quote = ownQuote(id, context)
  mustBeUnpaid(id, context.state)
  const proposal = context.state.proposals[id]
  if (proposal) proposal.confirmed = false
  return quote
}

const askPremium =
  (file: string): Service =>
  (record, context) => {
    const product = productOf(record, file)
    return quoted(product.price(record, context.now), product.productType, record, context)
  }

export const quotes: Services = Object.fromEntries(
  products.flatMap(({ services: { selling, enquiry = 'ENQ_Policy', cipherAnswer } }) =>
    selling.map(file => [`${file}/${enquiry}`, { answer: askPremium(file), cipherAnswer }]),
  ),
)
