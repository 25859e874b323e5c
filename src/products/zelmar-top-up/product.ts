import type { App } from '../../app/app'
import { figure, rupees, spokenSum } from '../../core/amounts'
import { statusesOf } from '../../core/people'
import { getSumInsuredArray, withoutPlan } from '../../core/sums'
import type { QuotedProduct } from '../../kits/quoting/product'
import { topUpDeductibles, topUpVariants } from '../../kits/top-up/top-up'
import { TopUpChoice } from './TopUpChoice'

/** What a top-up pays, and what has to be paid first. */
export const coverAbove = ({ session }: App, sumInsured: number) =>
  [sumInsured, session.get('selectDeduction')].map(amount => spokenSum(figure(amount))).join(' above ')

export const topUp: QuotedProduct = {
  title: 'Zelmar Top-up',
  policyTypes: { individual: 'HKI', floater: 'HKF' },
  sums: 'none',
  sellsEverySum: true,
  /** The sums insured that go with the chosen deductible. */
  options(app) {
    const chosen = figure(app.session.get('selectDeduction'))
    const sums = topUpDeductibles(app).find(({ deductible }) => deductible === chosen)?.sums ?? []
    return getSumInsuredArray(
      withoutPlan(
        'MERROW',
        sums.map(suminsured => ({ sicode: String(suminsured), suminsured })),
      ),
    )
  },
  instalments: ({ data }) => data?.Masters.Installments,
  /** A quote tells only who is married. */
  statuses: statusesOf(undefined, 'M'),
  covers: ({ session }) => ({ Deductible: rupees(session.get('selectDeduction')) }),
  controls: [
    {
      label: 'Plan',
      choices: topUpVariants,
      read: app => app.ofSale(TopUpChoice).selectedPlanType,
      write(app, variant) {
        app.ofSale(TopUpChoice).selectedPlanType = variant
      },
    },
  ],
}
