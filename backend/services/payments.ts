import { plainDate, timeText } from '../dates'
import { products } from '../products/products'
import { type Context, Refusal, refused, type Service, type Services, signedIn } from '../protocol'
import type { Payment } from '../records'
import { addPayment, customerPath } from './ledger'
import { documentPath, issuePolicy } from './policies'
import { ownPurchase, type Purchase, payable, purchaseOf } from './purchases'
import { isBeingConfirmed } from './unpaid'

const receipt = ({ TransactionID, amount, at }: Payment) => ({
  TransactionID,
  TransactionDate: timeText(new Date(at)),
  PremiumAmount: amount.toFixed(2),
})

function paidRecord(payment: Payment, purchase: Purchase, context: Context) {
  const policy = issuePolicy(purchase, context)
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
  const purchase = ownPurchase(record, context)
  const payments = context.state.payments.filter(({ QuotationID }) => QuotationID === purchase.QuotationID)
  const paid = payments.findLast(({ outcome }) => outcome === 'paid')
  if (paid) return { Data: paidRecord(paid, purchase, context) }
  const pending = payments.findLast(isBeingConfirmed)
  // An open bill has no code of its own: it is answered like any refusal.
  if (!pending) throw new Refusal('No payment has been received for this proposal.')
  return { ...refused(purchase.pendingCode, 'Your payment is being confirmed.'), Data: receipt(pending) }
}

const transactionFailure: Service = ({ UID }, { state, agent }) => {
  const payment = state.payments.findLast(payment => payment.UID === UID)
  if (!payment || purchaseOf(payment, state)?.username !== agent?.username) {
    throw new Refusal('This payment was not found.')
  }
  const reply = isBeingConfirmed(payment) ? refused('806', 'Your payment is being confirmed.') : {}
  return { ...reply, Data: receipt(payment) }
}

const payByCheque: Service = (record, context) => {
  const { bill, contact } = payable(record, context)
  const cheque = {
    number: record.Chequeno,
    date: record.Chequedate,
    bank: record.Bank,
    bankCode: record.BSBCode,
    issuer: record.IssuerName,
    photo: record.Chequephoto,
  }
  if (!(cheque.number?.length >= 6 && plainDate(cheque.date) && cheque.bank && cheque.issuer)) {
    throw new Refusal('The details of the cheque are not complete.')
  }
  const payment = addPayment({ ...bill, way: 'cheque', outcome: 'pending', cheque }, contact, context)
  return { Data: { TransactionID: payment.TransactionID, Amount: payment.amount.toFixed(2) } }
}

const payByLink: Service = (record, context) => {
  const { bill, contact } = payable(record, context)
  const email = record.IsEmailChange === '1' ? record.ChangeEmailID : contact.email
  const mobile = record.IsMobileChange === '1' ? record.ChangeMobileNo : contact.mobile
  addPayment({ ...bill, way: 'link', outcome: 'pending' }, { email, mobile }, context)
  return {
    ReturnMsg: 'The payment link has been sent to the customer.',
    Data: { Email: email, Mobile: mobile },
  }
}

const payFromFloat: Service = (record, context) => {
  const { bill, contact } = payable(record, context)
  const agent = signedIn(context)
  if (agent.floatBalance < bill.amount) throw new Refusal('Your float balance is too low for this premium.')
  agent.floatBalance -= bill.amount
  const payment = addPayment({ ...bill, way: 'float', outcome: 'paid' }, contact, context)
  return { Data: paidRecord(payment, ownPurchase(record, context), context) }
}

const getFloatBalance: Service = (_, context) => ({
  Data: { CreditBalance: signedIn(context).floatBalance.toFixed(2) },
})

const financePremium: Service = (record, context) => {
  const { bill, contact } = payable(record, context)
  if (bill.amount < 8000) throw new Refusal('Premiums below ₹8,000 cannot be financed.')
  const borrower = { ...contact, mobile: record.borrowerPhone ?? contact.mobile }
  const payment = addPayment({ ...bill, way: 'financing', outcome: 'pending' }, borrower, context)
  const FibeResData = {
    webJourneyUrl: new URL(customerPath(payment), context.baseUrl).href,
    transactionId: payment.TransactionID,
  }
  return { ReturnCode: '200', ReturnMsg: 'The financing link has been sent.', Data: { FibeResData } }
}

/** Each product's service file offers the same four methods. */
const productMethods: Services = Object.fromEntries(
  products.flatMap(({ services: { payment } }) => [
    [`${payment}/GetPaymentDetails`, getPaymentDetails],
    [`${payment}/TransactionFailure`, transactionFailure],
    [`${payment}/PaymentRequestByCheque`, payByCheque],
    [`${payment}/PaymentRequestByLink`, payByLink],
  ]),
)

export const payments: Services = {
  ...productMethods,
  'Payment.svc/GetPaymentDetails_renewal': getPaymentDetails,
  'Payment.svc/TransactionFailure_Renewal': ({ enqID }, context) =>
    transactionFailure({ UID: enqID }, context),
  'Payment.svc/PaymentRequestByCheque_Renewal': payByCheque,
  'Payment.svc/PaymentRequestByLink_Renewal': payByLink,
  'Payment.svc/GetPaymentDetails_AF': payFromFloat,
  'RODazave.svc/GetAgentFloatStatus': getFloatBalance,
  'FibeService.svc/FibeLoginDetails': financePremium,
}
