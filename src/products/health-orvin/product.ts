import { statusesOf } from '../../core/people'
import { insures, sumsOf } from '../../kits/member-entry/shared-plan'
import { isThirdPlan, type QuotedProduct } from '../../kits/quoting/product'

export const orvin: QuotedProduct = {
  title: 'Health Orvin',
  policyTypes: { individual: 'KOI', floater: 'KOF' },
  options: ({ data }, individual) => sumsOf(data?.PlanType_HOR, individual),
  insures,
  sumText: ({ amtTitle }) => amtTitle,
  instalments: ({ data }) => data?.Masters.Installments,
  needsExamination: isThirdPlan,
  statuses: statusesOf(undefined, 'M'),
  pricedByHome: true,
}
