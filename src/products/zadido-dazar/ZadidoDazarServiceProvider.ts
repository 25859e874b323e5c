import { Watched } from '../../core/watched'

/** What the premiums and records of a sale depend on, beside the members' cards. */
export class ZadidoDazarServiceProvider extends Watched {
  /** The customer's share of each bill in per cent: 0, 10, 20 or 30. */
  coPay = 0
}
