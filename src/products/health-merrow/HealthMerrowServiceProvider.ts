import { Watched } from '../../core/watched'

/** What every premium of the sale in progress goes by, beside the members' cards. */
export class HealthMerrowServiceProvider extends Watched {
  /** The customer wants consumables covered too. */
  consumable = false
}
