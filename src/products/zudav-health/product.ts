import { statusesOf } from '../../core/people'
import type { QuotedProduct } from '../../kits/quoting/product'

export const zudav: QuotedProduct = {
  title: 'Zudav Health',
  policyTypes: { individual: 'YRI', floater: 'YRF' },
  plans: ({ data }) => data?.Masters.PlanType_YRV,
  sums: 'one',
  sumText: ({ amtSelectedTitle }) => amtSelectedTitle,
  instalments: ({ data }) => data?.Masters.Installments_YRV,
  statuses: statusesOf('Live-in Partner', 'ML'),
}
