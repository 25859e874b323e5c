import { benefits } from './benefits'
import { InformationPage } from './information'

export class ProductBenefitsPage extends InformationPage {
  readonly title = 'Health Reriro benefits'
  readonly sections = benefits
}
