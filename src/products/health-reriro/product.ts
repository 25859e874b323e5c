import type { QuotedProduct } from '../../kits/quoting/product'

export const reriro: QuotedProduct = {
  policyTypes: { individual: 'HKI', floater: 'HKF' },
  plans: masters => masters.PlanType,
  instalments: masters => masters.Installments,
  needsExamination: ({ plancode }) => plancode === 'P003',
}
