import { Watched } from '../../core/watched'

/** What every premium and save of the sale in progress goes by, beside the members' cards. */
export class QuenbyChoice extends Watched {
  /** "Y": the customer pays no share of the bills. */
  coPaymentVal = 'Y'
}
