import { Page } from '../../app/page'

/** Reserved for the parts of a premium. No page opens it yet. */
export class HealthOrvinPremiumBreakupPage extends Page {
  static override view = () => import('./PremiumBreakupView.vue')
}
