import { randomBytes } from 'node:crypto'
import { plainDate, timeText } from '../dates'
import { type Context, Refusal, refused, type Service, type Services, signedIn } from '../protocol'
import { documentPath, issuePolicy } from './policies'
import { ownProposal } from './proposals'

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
  /** The policy had been paid before: this money would have to go back. */
  again?: true
  /** Later instalments may be collected. */
  mandate?: true
  cheque?: { number: string; date: string; bank: string; bankCode: string; issuer: string; photo: string }
}

export const isBeingConfirmed = ({ way, outcome }: Payment) => way === 'gateway' && outcome === 'pending'

/** A proposal that may be paid: its customer has confirmed it. */
export function payableProposal(ids: { QuotationID: string; UID: string; PID: string }, context: Context) {
  const found = ownProposal({ ...ids, PID: ids.PID ?? '' }, context)
  if (!found.proposal.confirmed) throw new Refusal('The customer has not confirmed this proposal yet.')
  return found
}

type Start = Pick<Payment, 'QuotationID' | 'UID' | 'way' | 'amount' | 'outcome'> & Partial<Payment>

export function addPayment(start: Start, context: Pick<Context, 'state' | 'now'>): Payment {
  const payment: Payment = {
    TransactionID: randomBytes(8).toString('hex').toUpperCase(),
    BankTransactionID: String(randomBytes(6).readUIntBE(0, 6)),
    at: context.now.toISOString(),
    ...start,
  }
  context.state.payments.push(payment)
  settle(payment, start.outcome, context)
  return payment
}

/** Records how a payment went; the first one paid for a proposal issues its policy. */
export function settle(
  payment: Payment,
  outcome: Payment['outcome'],
  context: Pick<Context, 'state' | 'now'>,
) {
  const { QuotationID } = payment
  payment.outcome = outcome
  payment.at = context.now.toISOString()
  if (outcome !== 'paid') return
  if (context.state.policies.some(policy => policy.QuotationID === QuotationID)) payment.again = true
  issuePolicy(QuotationID, context)
}

const receipt = ({ TransactionID, amount, at }: Payment) => ({
  TransactionID,
  TransactionDate: timeText(new Date(at)),
  PremiumAmount: amount.toFixed(2),
})

function paidRecord(payment: Payment, context: Context) {
  const policy = issuePolicy(payment.QuotationID, context)
  return {
    ...receipt(payment),
    BankTransactionID: payment.BankTransactionID,
    PolicyNo: policy.PolicyNo,
    Email: policy.holder.email,
    Mobile: policy.holder.mobile,
    PDF: new URL(documentPath(policy), context.baseUrl).href,
  }
}

const getPaymentDetails: Service = (record, context) => {
  const { offer, proposal } = ownProposal(record, context)
  const payments = context.state.payments.filter(({ QuotationID }) => QuotationID === proposal.QuotationID)
  const paid = payments.findLast(({ outcome }) => outcome === 'paid')
  if (paid) return { Data: paidRecord(paid, context) }
  const pending = payments.findLast(isBeingConfirmed)
  if (!pending) return refused('400', 'No payment has been received for this proposal.')
  // The pages for instalments know no other code for a payment under way.
  const code = offer.Installment === 'FULL' ? '806' : '500'
  return { ...refused(code, 'Your payment is being confirmed.'), Data: receipt(pending) }
}

const transactionFailure: Service = ({ UID }, { state, agent }) => {
  const payment = state.payments.findLast(payment => payment.UID === UID)
  if (!payment || state.quotes[payment.QuotationID].username !== agent?.username) {
    throw new Refusal('This payment was not found.', '400')
  }
  const reply = isBeingConfirmed(payment) ? refused('806', 'Your payment is being confirmed.') : {}
  return { ...reply, Data: receipt(payment) }
}

const payByCheque: Service = (record, context) => {
  const { offer } = payableProposal(record, context)
  const { QuotationID, UID, Chequeno, Chequedate, Bank, BSBCode, IssuerName, Chequephoto } = record
  if (!(Chequeno?.length >= 6 && plainDate(Chequedate) && Bank && IssuerName)) {
    throw new Refusal('The details of the cheque are not complete.')
  }
  const cheque = {
    number: Chequeno,
    date: Chequedate,
    bank: Bank,
    bankCode: BSBCode,
    issuer: IssuerName,
    photo: Chequephoto,
  }
  const payment = addPayment(
    { QuotationID, UID, way: 'cheque', amount: offer.premium, outcome: 'pending', cheque },
    context,
  )
  return { Data: { TransactionID: payment.TransactionID, Amount: offer.premium.toFixed(2) } }
}

/** Where a customer pays without the agent's phone. */
const customerPath = ({ TransactionID }: Payment) => `PayU/Customer.aspx?id=${TransactionID}`

const payByLink: Service = (record, context) => {
  const { offer, proposal } = payableProposal(record, context)
  const { QuotationID, UID } = record
  const { EmailAddr, MobileNo } = JSON.parse(proposal.text).Client.Address1
  const email = record.IsEmailChange === '1' ? record.ChangeEmailID : EmailAddr
  const mobile = record.IsMobileChange === '1' ? record.ChangeMobileNo : MobileNo
  const payment = addPayment(
    { QuotationID, UID, way: 'link', amount: offer.premium, outcome: 'pending' },
    context,
  )
  const message = {
    at: payment.at,
    text: `Please pay your premium of Rs. ${offer.premium}.`,
    link: customerPath(payment),
  }
  context.state.outbox.push(
    { ...message, kind: 'e-mail', to: email },
    { ...message, kind: 'SMS', to: mobile },
  )
  return { ReturnMsg: 'The payment link has been sent to the customer.' }
}

const payFromFloat: Service = (record, context) => {
  const { offer } = payableProposal(record, context)
  const { QuotationID, UID } = record
  const agent = signedIn(context)
  if (agent.floatBalance < offer.premium) throw new Refusal('Your float balance is too low for this premium.')
  agent.floatBalance -= offer.premium
  const payment = addPayment(
    { QuotationID, UID, way: 'float', amount: offer.premium, outcome: 'paid' },
    context,
  )
  return { Data: paidRecord(payment, context) }
}

const getFloatBalance: Service = (_, context) => ({
  Data: { CreditBalance: signedIn(context).floatBalance.toFixed(2) },
})

const financePremium: Service = (record, context) => {
  const { offer } = payableProposal(record, context)
  const { QuotationID, UID } = record
  if (offer.premium < 8000) throw new Refusal('Premiums below Rs. 8000 cannot be financed.')
  const payment = addPayment(
    { QuotationID, UID, way: 'financing', amount: offer.premium, outcome: 'pending' },
    context,
  )
  const FibeResData = {
    webJourneyUrl: new URL(customerPath(payment), context.baseUrl).href,
    transactionId: payment.TransactionID,
  }
  return { ReturnCode: '200', ReturnMsg: 'The financing link has been sent.', Data: { FibeResData } }
}

/** Each product's service file offers the same four methods. */
const methods = (file: string): Services => ({
  [`${file}/GetPaymentDetails`]: getPaymentDetails,
  [`${file}/TransactionFailure`]: transactionFailure,
  [`${file}/PaymentRequestByCheque`]: payByCheque,
  [`${file}/PaymentRequestByLink`]: payByLink,
})

export const payments: Services = {
  ...methods('Payment.svc'),
  ...methods('HUPayment.svc'),
  'Payment.svc/GetPaymentDetails_AF': payFromFloat,
  'RODazave.svc/GetAgentFloatStatus': getFloatBalance,
  'FibeService.svc/FibeLoginDetails': financePremium,
}
