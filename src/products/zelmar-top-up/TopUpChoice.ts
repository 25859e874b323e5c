import { Watched } from '../../core/watched'

/** What every premium of the sale in progress goes by, beside the deductible and the members' cards. */
export class TopUpChoice extends Watched {
  /** Empty for an old proposal that does not tell it. */
  selectedPlanType = 'Zovorez'
}
