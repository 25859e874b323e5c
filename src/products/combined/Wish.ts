import type { Cover } from '../../kits/covers/covers'
import type { Bundle, TopUp } from './bundle'

/** What the customer has asked for in this sale. `onOffer` tells how much of it the insured persons can have. */
export class Wish {
  base: Bundle['base'] = { ProductType: 'hkl', sum: 0, plan: '' }
  hasAccident = false
  /** The accident covers. Each answer of the back end brings their limits and prices anew. */
  covers: Cover[] = []
  hasTopUp = false
  /** `beside`: the sum of the health cover for which the deductible was chosen. */
  topUp?: TopUp & { beside: number }
}
