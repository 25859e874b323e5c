import type { Cover } from '../../kits/covers/covers'
import type { Bundle, TopUp } from './bundle'

/** What the customer has asked for in this sale, whether these persons can have it or not. */
export class Wish {
  base: Bundle['base'] = { ProductType: 'hkl', sum: 0, plan: '' }
  hasAccident = false
  /** Their limits and prices come with each answer. */
  covers: Cover[] = []
  hasTopUp = false
  /** Its deductible was chosen beside a health cover of this sum. */
  topUp?: TopUp & { beside: number }
}
