import { products } from '../products/products'
import type { Services } from '../protocol'
import { accounts } from './accounts'
import { dashboard } from './dashboard'
import { documents } from './documents'
import { enquiries } from './enquiries'
import { information } from './information'
import { kyc } from './kyc'
import { payments } from './payments'
import { policies } from './policies'
import { proposals } from './proposals'
import { renewals } from './renewals'
import { shared } from './shared'

// One file for each service family; what one product alone needs lies in `products/`.
export const services: Services = {
  ...accounts,
  ...shared,
  ...enquiries,
  ...kyc,
  ...proposals,
  ...payments,
  ...policies,
  ...dashboard,
  ...renewals,
  ...documents,
  ...information,
  ...Object.assign({}, ...products.map(({ more }) => more)),
}
