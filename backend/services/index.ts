import type { Services } from '../protocol'
import { accident } from './accident'
import { accounts } from './accounts'
import { confirmations } from './confirmations'
import { dashboard } from './dashboard'
import { documents } from './documents'
import { information } from './information'
import { kyc } from './kyc'
import { masterData } from './master-data'
import { payments } from './payments'
import { policies } from './policies'
import { proposals } from './proposals'
import { quotes } from './quotes'
import { renewals } from './renewals'
import { sharing } from './sharing'
import { vehicles } from './vehicles'

/** In the order of a sale, from sign-in to renewal. */
export const services: Services = {
  ...accounts,
  ...masterData,
  ...quotes,
  ...accident,
  ...vehicles,
  ...sharing,
  ...kyc,
  ...proposals,
  ...confirmations,
  ...payments,
  ...policies,
  ...dashboard,
  ...renewals,
  ...documents,
  ...information,
}
