import { rupees } from '../../core/amounts'
import { ofEach } from '../../core/members'
import { statusesOf } from '../../core/people'
import type { QuotedProduct } from '../../kits/quoting/product'
import { coverLabels, coverNames } from './covers'
import { tablesOf } from './tables'
import { ZadidoDazarServiceProvider } from './ZadidoDazarServiceProvider'

/** The app sells only sums insured below this one. */
const FIFTY_LAKHS = 5e6

export const zadido: QuotedProduct = {
  title: 'Zadido Dazar',
  policyTypes: { individual: 'HNI', floater: 'HNF' },
  plans: app =>
    tablesOf(app)?.Masters.PlanType_HNR.map(plan => ({
      ...plan,
      suminsured: plan.suminsured.filter(({ suminsured }) => suminsured < FIFTY_LAKHS),
    })),
  instalments: ({ data }) => data?.Masters.Installments_YRV,
  statuses: statusesOf('Live-in Partner', 'ML'),
  asksEarly: () => ['Gender', 'InsuredGender', 'genderText'],
  covers: (_, members) =>
    Object.fromEntries(
      coverNames.map(name => [
        coverLabels[name],
        ofEach(members, member => (Number(member[name]) ? rupees(member[name]) : '')),
      ]),
    ),
  controls: [
    {
      label: 'The customer pays of each bill',
      choices: [
        { code: '0', title: 'Nothing' },
        { code: '10', title: '10%' },
        { code: '20', title: '20%' },
        { code: '30', title: '30%' },
      ],
      read: app => `${app.ofSale(ZadidoDazarServiceProvider).coPay}`,
      write(app, code) {
        app.ofSale(ZadidoDazarServiceProvider).coPay = Number(code)
      },
    },
  ],
}
