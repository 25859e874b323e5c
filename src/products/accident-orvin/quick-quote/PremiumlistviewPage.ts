import { Page } from '../../../app/page'
import type { Frequency } from '../../../kits/quick-quote/terms'
import { premiumList } from './premiums'

interface Quoted {
  totalPremium: number
  PolicyType: string
  insured: string[]
}

/** What the customer would pay, for each term and way to pay. */
export class PremiumlistviewPage extends Page<Quoted> {
  static override view = () => import('./PremiumListView.vue')

  /** The way to pay on show. */
  pet: Frequency = 'OT'

  get premiums() {
    const { totalPremium, PolicyType } = this.params
    return premiumList(totalPremium, PolicyType, this.pet)
  }
}
