import { limits } from './benefits'
import { InformationPage } from './information'

export class PlansLimitsPage extends InformationPage {
  readonly title = 'Plans and limits'
  readonly sections = limits
}
