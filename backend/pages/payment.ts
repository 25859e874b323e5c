import { Hono } from 'hono'
import { rupees } from '../../src/core/amounts'
import { Refusal, sessionOf } from '../protocol'
import type { Payment, State } from '../records'
import { addPayment, settle } from '../services/ledger'
import { payable, purchaseOf } from '../services/purchases'
import { form, page, refusal, visit } from './page'

const buttons = {
  paid: 'Pay',
  pending: 'Pay, but pending',
  failed: 'Fail',
  cancelled: 'Cancel',
  error: 'Error',
}
const returnPages: Record<string, string> = {
  paid: 'Success.aspx',
  pending: 'Success.aspx',
  failed: 'Failure.aspx',
  cancelled: 'Cancel.aspx',
  error: 'Error.aspx',
}

/** The payment gateway and the banks' mandates. */
export function paymentPages(state: State, now: () => Date) {
  const app = new Hono().basePath('/PayU').onError(refusal)

  app.on('GET', ['/PGRequest.aspx', '/PGRequestEnach.aspx', '/PGRequestNew.aspx'], c => {
    const { query, record, context, returnTo } = visit(c, state, now())
    const { offer, bill, contact } = payable(record, context)
    const { outcome, ...hidden } = query
    const amount = (c.req.path.endsWith('New.aspx') && offer.first) || offer.premium
    if (!outcome) return c.html(page(`Pay ${rupees(amount)}`, form(hidden, '', buttons)))
    if (outcome === 'paid' || outcome === 'pending' || outcome === 'failed') {
      const mandate = query.SI === 'Y' || query.isOpt_enach === 'Y' || undefined
      addPayment({ ...bill, way: 'gateway', amount, outcome, mandate }, contact, context)
    }
    const paid = outcome === 'paid' || outcome === 'pending'
    return returnTo(
      paid && query.BankType && query.BankType !== 'Non' ? 'SuccessEnach.aspx' : returnPages[outcome],
    )
  })

  app.get('/PGRequestSI.aspx', c => {
    const { query, record, context, returnTo } = visit(c, state, now())
    payable(record, context)
    const { outcome, ...hidden } = query
    if (!outcome) {
      const text = 'Later instalments will be collected from your bank account.'
      const { failed, cancelled, error } = buttons
      return c.html(
        page('Set up the mandate', form(hidden, text, { paid: 'Set up', failed, cancelled, error })),
      )
    }
    const payment = state.payments.findLast(({ UID }) => UID === record.UID)
    if (payment && outcome === 'paid') payment.mandate = true
    return returnTo(returnPages[outcome])
  })

  // Reached from the customer's own messages: nobody is signed in.
  app.get('/Customer.aspx', c => {
    const { id, outcome } = c.req.query()
    const payment = state.payments.find(({ TransactionID }) => TransactionID === id)
    if (!payment) throw new Refusal('This payment was not found.')
    const { amount, QuotationID, UID } = payment
    // Once there is a policy, nothing more is to be paid. Only a bank still has to confirm what it has taken.
    if (payment.way !== 'gateway' && state.policies.some(policy => policy.QuotationID === QuotationID)) {
      return c.html(page(rupees(amount), outcomeText.paid))
    }
    if (payment.outcome === 'pending') {
      const purchase = purchaseOf(payment, state)
      // What a bank has taken may be two instalments. It needs no check: nothing can be changed meanwhile.
      const isAsked = payment.way === 'gateway' || purchase?.offer.premium === amount
      if (!purchase || purchase.refusal || purchase.UID !== UID || !isAsked) {
        throw new Refusal('The proposal has changed.')
      }
      if (!outcome) {
        return c.html(
          page(
            `Pay ${rupees(amount)}`,
            form({ id }, `For your policy: ${purchase.policy(now()).title}`, {
              paid: 'Pay',
              failed: 'Decline',
            }),
          ),
        )
      }
      settle(payment, outcome === 'paid' ? 'paid' : 'failed', { state, now: now() })
    }
    return c.html(page(rupees(amount), outcomeText[payment.outcome]))
  })

  const texts = {
    Success: 'Your payment was received.',
    SuccessEnach: 'Your payment and your mandate were received.',
    Failure: 'Your payment failed.',
    Cancel: 'You cancelled the payment.',
    Error: 'The payment page is not available at the moment.',
  }
  for (const [name, text] of Object.entries(texts)) {
    app.get(`/${name}.aspx`, c => {
      // Opening these pages ends all earlier tokens. After a failure the app may go on with the one before.
      if (/Success|Cancel/.test(name)) sessionOf(state, c.req.query('tokenID'), now())
      return c.html(page('Payment', text))
    })
  }
  return app
}

const outcomeText: Record<Payment['outcome'], string> = {
  paid: 'This premium is paid. Thank you.',
  pending: 'This payment is being confirmed.',
  failed: 'This payment was declined.',
}
