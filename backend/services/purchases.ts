import dayjs from 'dayjs'
import { productNamed } from '../products/products'
import { type Context, Refusal } from '../protocol'
import type { Contact, Offer, Policy, State } from '../records'
import { customerOf } from './proposals'

/** What somebody pays for: the proposal of a quotation, or the renewal of a policy. */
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
  /** The last group of the policy number. */
  policyEnd: string
  /** What its policy says, apart from what is added when it is issued. */
  policy(now: Date): Pick<Policy, 'title' | 'productType' | 'start' | 'holder' | 'covers'> & Partial<Policy>
}

/** The one place that tells what a payment is for. */
export const purchaseOf = ({ QuotationID }: { QuotationID: string }, state: State) =>
  proposed(QuotationID, state) ?? renewed(QuotationID, state)

/** The same cover for one more year. The enquiry's number stands for all three ids of a proposal. */
function renewed(enqID: string, { renewals, policies }: State): Purchase | undefined {
  const renewal = Object.values(renewals).find(renewal => renewal.enqID === enqID)
  const old = policies.find(({ PolicyNo }) => PolicyNo === renewal?.PolicyNo)
  if (!renewal || !old) return undefined
  const { email, mobile, name, amount } = renewal
  const { username, title, productType, covers, registrationNo, PolicyNo } = old
  return {
    ...renewalIds(enqID),
    username,
    contact: { email, mobile },
    offer: { UID: enqID, Installment: 'FULL', Duration: '1', premium: amount },
    pendingCode: '806',
    policyPrefix: PolicyNo.split('-')[0],
    policyEnd: PolicyNo.split('-').at(-1) ?? '',
    policy: () => ({
      title,
      productType,
      covers,
      registrationNo,
      holder: { ...old.holder, email, mobile, name },
      renews: PolicyNo,
      start: dayjs(old.end).add(1, 'day').format('YYYY-MM-DD'),
    }),
  }
}

const renewalIds = (enqID: string) => ({ QuotationID: enqID, UID: enqID, PID: enqID })

function proposed(QuotationID: string, state: State): Purchase | undefined {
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
    contact: customerOf(proposal),
    offer,
    refusal: rejected ? 'This proposal has been rejected.' : unconfirmed,
    // The pages for instalments know no other code for a payment under way.
    pendingCode: offer.Installment === 'FULL' ? (product.pendingCode ?? '806') : '500',
    policyPrefix: product.policyPrefix,
    policyEnd: '0'.repeat(product.lastDigits ?? 3),
    policy(now) {
      const record = JSON.parse(proposal.text)
      const { DOB, Gender, MaritalStatus, Address1 } = record.Client
      const { AddrLine1, AddrLine2, AddrLine3, City, State, Pincode } = Address1
      return {
        title: product.title,
        productType,
        start: dayjs(product.firstDay?.(record, now) ?? now).format('YYYY-MM-DD'),
        holder: {
          ...customerOf(proposal),
          address: [AddrLine1, AddrLine2, AddrLine3, City, State, Pincode].filter(Boolean).join(', '),
          born: DOB ?? '',
          gender: Gender ?? '',
          maritalStatus: MaritalStatus ?? '',
        },
        covers: product.covers(record),
        registrationNo: record.Risk.Vehicle?.RegistrationNo,
      }
    },
  }
}

type Ids = { QuotationID: string; UID: string; PID?: string; enqID?: string }

/** What a request wants to pay or asks about, where its three ids belong together and to the agent. */
export function ownPurchase({ enqID, ...record }: Ids, { state, agent }: Context): Purchase {
  const ids = enqID ? renewalIds(enqID) : record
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
