import { isThirdPlan, type QuotedProduct } from '../../kits/quoting/product'

export const reriro: QuotedProduct = {
  title: 'Health Reriro',
  policyTypes: { individual: 'HKI', floater: 'HKF' },
  plans: ({ data }) => data?.Masters.PlanType,
  instalments: ({ data }) => data?.Masters.Installments,
  needsExamination: isThirdPlan,
}
