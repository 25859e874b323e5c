import { Refusal } from '../protocol'
import type { Payment, State } from '../records'

/** The gateway has taken the money, but the bank has not confirmed it yet. */
export const isBeingConfirmed = ({ way, outcome }: Payment) => way === 'gateway' && outcome === 'pending'

/** A quotation and its proposal may change until money is on its way, or the insurer rejects them. */
export function mustBeUnpaid(id: string, { policies, payments, proposals }: State) {
  if (policies.some(({ QuotationID }) => QuotationID === id)) {
    throw new Refusal('A policy has already been issued for this proposal.')
  }
  if (payments.some(payment => payment.QuotationID === id && isBeingConfirmed(payment))) {
    throw new Refusal('A payment for this proposal is being confirmed. Please wait for its outcome.')
  }
  if (proposals[id]?.rejected) throw new Refusal('This proposal has been rejected.')
}
