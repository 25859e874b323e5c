import { Page } from '../../../app/page'

/** How a car's premium is made up, by an example. */
export class FourWheelerPremiumBreakupPage extends Page {
  static override view = () => import('./PremiumBreakupView.vue')

  gotIt() {
    return this.app.nav.push('FourWheelerSummaryPage')
  }
}
