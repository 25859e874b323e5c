import { Watched } from '../../core/watched'

/** What the premiums of a sale depend on, beside the deductible and the members' cards. */
export class TopUpChoice extends Watched {
  /** Empty for an old proposal that does not tell it. */
  selectedPlanType = 'Zovorez'
}
