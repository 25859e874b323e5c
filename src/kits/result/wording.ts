import { rupees } from '../../core/amounts'
import type { PaymentOutcome } from '../payment/outcome'
import type { ResultPage } from './ResultPage'

interface Wording {
  status: 'success' | 'failure' | 'pending'
  title: string
  text?: string
  /** Where messages went: the texts before and between the e-mail address and the mobile number, and after. */
  sent?: [string, string, string]
  /** Before the address of the customer care. */
  care?: string
}

const care = 'If you don’t get an email or SMS from us within 1 hour then, write to us at'

const mandateFailed: Wording = {
  status: 'failure',
  title: 'The mandate was not set up.',
  text: 'Your first payment is being confirmed. Please do not pay again.',
}

/** What a customer reads about the outcome of a payment. */
export function wording({ ending, data, params, definition: { texts } }: ResultPage): Wording {
  switch (ending) {
    case 'paid':
      return {
        status: 'success',
        title: texts.paid,
        text: `Your payment ${data.PremiumAmount ? `of ${rupees(data.PremiumAmount)} ` : ''}was successful`,
        sent: ['We have sent your policy details to', 'and a SMS to', ' confirming.'],
        care: 'If you do not get an email or SMS from us within 1 hour, write to us at',
      }
    case 'failed':
      return params.firstPremiumTaken ? mandateFailed : failed(data)
    case 'pending':
      return {
        status: 'pending',
        title: 'Your payment is being confirmed.',
        text: 'Please do not pay again.',
      }
    case 'cheque':
      return {
        status: 'pending',
        title: `Cheque of amount ${rupees(data.Amount)} to be deposited at the branch within 2 days.`,
        text: 'Failure to do that or bounced cheque will lead to immediate policy lapse.',
        sent: ['We have emailed your policy details to', 'and an SMS on', '.'],
        care,
      }
    case 'link':
      return {
        status: 'success',
        title: texts.link,
        sent: ['We have emailed your policy details payment link to', 'and an SMS on', '.'],
        care,
      }
    case 'financing':
      return {
        status: 'success',
        title: texts.financing ?? 'The financing link for your policy has been generated.',
        sent: ['We have emailed your policy details and FIBE link to', 'and an SMS on', '.'],
      }
  }
}

const failed = ({ PremiumAmount }: NonNullable<PaymentOutcome['Data']>): Wording => ({
  status: 'failure',
  // The page for instalments knows no amount.
  title: PremiumAmount ? `Your payment for ${rupees(PremiumAmount)} has failed.` : 'Your payment has failed.',
  text: 'Your transaction has been failed. Kindly click on the payment method and try again',
})
