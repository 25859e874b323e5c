import { randomBytes } from 'node:crypto'
import { rupees } from '../../src/core/amounts'
import type { Contact, Payment } from '../records'
import { type Moment, tell } from './messages'
import { issuePolicy } from './policies'
import { purchaseOf } from './purchases'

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
    const text = `${requests[payment.way]} ${rupees(payment.amount)}.`
    tell(contact, text, moment, customerPath(payment))
  }
  return payment
}

const requests: Record<Payment['way'], string> = {
  gateway: 'Your bank is still confirming your payment of',
  cheque: 'Please hand in your cheque over',
  link: 'Please pay the premium of your policy:',
  float: '',
  financing: 'Please apply for the loan over your premium of',
}

/** Where a customer or a bank acts without the agent's phone. */
export const customerPath = ({ TransactionID }: Payment) => `PayU/Customer.aspx?id=${TransactionID}`

/** Records how a payment went; the first one paid for a purchase issues its policy. */
export function settle(payment: Payment, outcome: Payment['outcome'], moment: Moment) {
  payment.outcome = outcome
  payment.at = moment.now.toISOString()
  if (outcome !== 'paid') return
  if (moment.state.policies.some(({ QuotationID }) => QuotationID === payment.QuotationID))
    payment.again = true
  const purchase = purchaseOf(payment, moment.state)
  if (purchase) issuePolicy(purchase, moment)
}
