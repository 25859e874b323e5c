import { Page } from '../../../app/page'
import type { Frequency } from '../../../kits/quick-quote/terms'
import { premiumList } from './premiums'

/** What the customer would pay, for each term and way to pay. */
export class PremiumlistviewPage extends Page<{ totalPremium: number | string; PolicyType: string }> {
  static override view = () => import('./PremiumListView.vue')

  /** The way to pay on show. */
  pet: Frequency = 'OT'

  get premiums() {
    const { totalPremium, PolicyType } = this.params
    return premiumList(Number(totalPremium), PolicyType, this.pet)
  }
}
