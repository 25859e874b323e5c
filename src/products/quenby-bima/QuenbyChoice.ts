import { Watched } from '../../core/watched'

/** What the premiums and records of a sale depend on, beside the members' cards. */
export class QuenbyChoice extends Watched {
  /** "Y": the customer pays no share of the bills. */
  coPaymentVal = 'Y'
}
