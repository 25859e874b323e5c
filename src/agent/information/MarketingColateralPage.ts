import { Page } from '../../app/page'

/** Leads to what Health Reriro covers. */
export class MarketingColateralPage extends Page {
  static override view = () => import('./MarketingColateralView.vue')

  goToProductBenefits() {
    this.app.nav.push('ProductBenefitsPage')
  }

  goToPlanLimits() {
    this.app.nav.push('PlansLimitsPage')
  }
}
