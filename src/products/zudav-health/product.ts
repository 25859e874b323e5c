import { rupees } from '../../core/amounts'
import { ofEach } from '../../core/members'
import { statusesOf } from '../../core/people'
import type { QuotedProduct } from '../../kits/quoting/product'
import { HealthYRVService } from './HealthYRVService'
import { inWords } from './offers'

export const zudav: QuotedProduct = {
  title: 'Zudav Health',
  policyTypes: { individual: 'YRI', floater: 'YRF' },
  plans: ({ data }) => data?.Masters.PlanType_YRV,
  sums: 'one',
  sumText: ({ amtSelectedTitle }) => amtSelectedTitle,
  covers: (app, members) => ({
    ...inWords(app.ofSale(HealthYRVService).covers),
    'Accidental death': ofEach(members, ({ AccidentalDeath }) => AccidentalDeath && rupees(AccidentalDeath)),
  }),
  instalments: ({ data }) => data?.Masters.Installments_YRV,
  statuses: statusesOf('Live-in Partner', 'ML'),
}
