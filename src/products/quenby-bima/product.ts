import { statusesOf } from '../../core/people'
import { withoutPlan } from '../../core/sums'
import type { QuotedProduct } from '../../kits/quoting/product'
import { QuenbyChoice } from './QuenbyChoice'

export const quenby: QuotedProduct = {
  title: 'Quenby Bima',
  policyTypes: { individual: 'QBI', floater: 'QBF' },
  card: { medicalDisease: false },
  sums: 'one',
  sumText: ({ suminsured_text }) => suminsured_text,
  sellsEverySum: true,
  plans: ({ data }) => withoutPlan('', data?.Suminsured_QB),
  instalments: ({ data }) => data?.Masters.Installments,
  sellsInstalments: true,
  statuses: statusesOf(undefined, 'MDW'),
  controls: [
    {
      label: 'Co-payment',
      choices: [
        { code: 'Y', title: 'Waived' },
        { code: 'N', title: 'Not waived' },
      ],
      read: app => app.ofSale(QuenbyChoice).coPaymentVal,
      write(app, answer) {
        app.ofSale(QuenbyChoice).coPaymentVal = answer
      },
    },
  ],
}

/** Passes as a mobile number, but belongs to nobody. */
export const isMadeUp = (mobile = '') => mobile.includes('000000000')
export const MADE_UP = 'Please enter valid mobile number'
