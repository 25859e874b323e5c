import type { Services } from '../protocol'
import { accounts } from './accounts'
import { kyc } from './kyc'
import { payments } from './payments'
import { policies } from './policies'
import { proposals } from './proposals'
import { quotes } from './quotes'
import { shared } from './shared'

// One file for each service family; a product's pricing lies in `products/`.
export const services: Services = {
  ...accounts,
  ...shared,
  ...quotes,
  ...kyc,
  ...proposals,
  ...payments,
  ...policies,
}
