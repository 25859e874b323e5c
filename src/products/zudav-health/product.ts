import { statusesOf } from '../../core/people'
import type { QuotedProduct } from '../../kits/quoting/product'
import { chosenCovers } from './family'
import { HealthYRVService } from './HealthYRVService'
import { inWords } from './offers'

export const zudav: QuotedProduct = {
  title: 'Zudav Health',
  policyTypes: { individual: 'YRI', floater: 'YRF' },
  plans: ({ data }) => data?.Masters.PlanType_YRV,
  sums: 'one',
  sumText: ({ amtSelectedTitle }) => amtSelectedTitle,
  covers: (app, members) => inWords(chosenCovers(app.ofSale(HealthYRVService).covers, members)),
  instalments: ({ data }) => data?.Masters.Installments_YRV,
  statuses: statusesOf('Live-in Partner', 'ML'),
}
