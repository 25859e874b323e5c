import { randomBytes } from 'node:crypto'
import { Refusal } from '../protocol'
import type { State } from '../state'
import { type Contact, type Moment, tell } from './messages'
import { issuePolicy } from './policies'

export interface Payment {
  /** Long and random: who knows it may pay. */
  TransactionID: string
  BankTransactionID: string
  QuotationID: string
  UID: string
  way: 'gateway' | 'cheque' | 'link' | 'float' | 'financing'
  /** Pending: the customer or a bank still has to act. */
  outcome: 'paid' | 'pending' | 'failed'
  amount: number
  at: string
  /** The proposal had been paid before: this money would have to go back. */
  again?: true
  /** Later instalments may be collected. */
  mandate?: true
  cheque?: { number: string; date: string; bank: string; bankCode: string; issuer: string; photo: string }
}

type Start = Omit<Payment, 'TransactionID' | 'BankTransactionID' | 'at'>

/** Records a payment; where somebody still has to act, the customer gets the address for it. */
export function addPayment(start: Start, contact: Contact, moment: Moment): Payment {
  const payment: Payment = {
    TransactionID: randomBytes(8).toString('hex').toUpperCase(),
    BankTransactionID: String(randomBytes(6).readUIntBE(0, 6)),
    at: '',
    ...start,
  }
  settle(payment, start.outcome, moment)
  moment.state.payments.push(payment)
  if (payment.outcome === 'pending') {
    const text = `${requests[payment.way]} Rs. ${payment.amount.toLocaleString('en-IN')}.`
    tell(contact, text, moment, customerPath(payment))
  }
  return payment
}

const requests: Record<Payment['way'], string> = {
  gateway: 'Your bank is still confirming your payment of',
  cheque: 'Please hand in your cheque over',
  link: 'Please pay the premium of your new policy:',
  float: '',
  financing: 'Please apply for the loan over your premium of',
}

/** Where a customer or a bank acts without the agent's phone. */
export const customerPath = ({ TransactionID }: Payment) => `PayU/Customer.aspx?id=${TransactionID}`

/** Records how a payment went; the first one paid for a proposal issues its policy. */
export function settle(payment: Payment, outcome: Payment['outcome'], moment: Moment) {
  payment.outcome = outcome
  payment.at = moment.now.toISOString()
  if (outcome !== 'paid') return
  if (moment.state.policies.some(({ QuotationID }) => QuotationID === payment.QuotationID))
    payment.again = true
  issuePolicy(payment.QuotationID, moment)
}

/** The gateway has taken the money, but the bank has not confirmed it yet. */
export const isBeingConfirmed = ({ way, outcome }: Payment) => way === 'gateway' && outcome === 'pending'

/** A quotation and its proposal may change until money is on its way. */
export function mustBeUnpaid(id: string, { policies, payments }: State) {
  if (policies.some(({ QuotationID }) => QuotationID === id)) {
    throw new Refusal('A policy has already been issued for this proposal.')
  }
  if (payments.some(payment => payment.QuotationID === id && isBeingConfirmed(payment))) {
    throw new Refusal('A payment for this proposal is being confirmed. Please wait for its outcome.')
  }
}
