import { Watched } from '../../core/watched'

/** What every premium and save of the sale in progress goes by, beside the members' cards. */
export class RellowChoice extends Watched {
  selectedPlan = '1X'
  BaseSubLimit = 'Standard'
  /** Of a family; whoever is insured alone chooses with the other details. */
  optSubLimitToggle = false
}
