import { benefits } from './benefits'
import { InformationPage } from './information'

export class ProductBenefitsPage extends InformationPage {
  readonly title = 'Benefits'
  readonly sections = benefits
}
