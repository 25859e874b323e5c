import { Watched } from '../../core/watched'

/** What the premiums and records of a sale depend on, beside the members' cards. */
export class RellowChoice extends Watched {
  selectedPlan = '1X'
  BaseSubLimit = 'Standard'
  /** A family's choice. On an individual policy, each person's card has one of its own. */
  optSubLimitToggle = false
}
