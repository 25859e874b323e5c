import { waitingPeriods } from './benefits'
import { InformationPage } from './information'

export class WaitingperiodsPage extends InformationPage {
  readonly title = 'Waiting periods'
  readonly sections = waitingPeriods
  override readonly hasPlans = false
}
