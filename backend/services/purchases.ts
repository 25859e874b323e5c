import { productNamed } from '../products/products'
import { type Context, Refusal } from '../protocol'
import type { Contact, Offer, Policy, State } from '../records'
import { contactOf } from './proposals'

/** What somebody pays for: so far, the proposal of a quotation. */
export interface Purchase {
  QuotationID: string
  UID: string
  PID: string
  username: string
  contact: Contact
  offer: Offer
  /** Why no new payment may begin. */
  refusal?: string
  /** The code for a payment that is still being confirmed. */
  pendingCode: string
  policyPrefix: string
  /** What its policy says, but for what issuing adds. */
  policy(): Pick<Policy, 'title' | 'productType' | 'holder' | 'covers'>
}

/** The one place that tells what a payment is for. */
export function purchaseOf({ QuotationID }: { QuotationID: string }, state: State): Purchase | undefined {
  const proposal = state.proposals[QuotationID]
  if (!proposal) return undefined
  const { username, productType } = state.quotes[QuotationID]
  const { offer, UID, pID: PID, confirmed, rejected } = proposal
  const product = productNamed(productType)
  const unconfirmed = confirmed ? undefined : 'The customer has not confirmed this proposal yet.'
  return {
    QuotationID,
    UID,
    PID,
    username,
    contact: contactOf(proposal),
    offer,
    refusal: rejected ? 'This proposal has been rejected.' : unconfirmed,
    // The pages for instalments know no other code for a payment under way.
    pendingCode: offer.Installment === 'FULL' ? (product.pendingCode ?? '806') : '500',
    policyPrefix: product.policyPrefix,
    policy() {
      const record = JSON.parse(proposal.text)
      const { FirstName, DOB, Gender, MaritalStatus, Address1 } = record.Client
      const { AddrLine1, AddrLine2, AddrLine3, City, State, Pincode } = Address1
      return {
        title: product.title,
        productType,
        holder: {
          ...contactOf(proposal),
          name: FirstName,
          address: [AddrLine1, AddrLine2, AddrLine3, City, State, Pincode].filter(Boolean).join(', '),
          born: DOB ?? '',
          gender: Gender ?? '',
          maritalStatus: MaritalStatus ?? '',
        },
        covers: product.covers(record),
      }
    },
  }
}

type Ids = { QuotationID: string; UID: string; PID?: string }

/** What a request wants to pay or asks about, where its three ids belong together and to the agent. */
export function ownPurchase(ids: Ids, { state, agent }: Context): Purchase {
  const purchase = purchaseOf(ids, state)
  const isNamed =
    purchase && purchase.UID === ids.UID && purchase.PID === ids.PID && purchase.username === agent?.username
  if (!isNamed) throw new Refusal('This proposal was not found.')
  return purchase
}

/** A purchase whose customer may pay now, and what a payment for it records. */
export function payable(ids: Ids, context: Context) {
  const purchase = ownPurchase(ids, context)
  if (purchase.refusal) throw new Refusal(purchase.refusal)
  const { QuotationID, UID, offer, contact } = purchase
  return { offer, contact, bill: { QuotationID, UID, amount: offer.premium } }
}
