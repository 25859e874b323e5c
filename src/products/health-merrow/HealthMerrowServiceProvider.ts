import { Watched } from '../../core/watched'

/** What the premiums of a sale depend on, beside the members' cards. */
export class HealthMerrowServiceProvider extends Watched {
  /** The customer wants consumables covered too. */
  consumable = false
}
