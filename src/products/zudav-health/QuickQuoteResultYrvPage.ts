import { isClose, type MemberCard } from '../../core/members'
import type { QuickQuoteDefinition } from '../../kits/quick-quote/definition'
import { QuickQuoteResult } from '../../kits/quick-quote/QuickQuoteResult'
import { usualTerms } from '../../kits/quick-quote/terms'
import { threeFromChosen } from '../../kits/quoting/series'
import { zudavYearly } from './premiums'
import { zudav } from './product'

export class QuickQuoteResultYrvPage extends QuickQuoteResult {
  readonly definition: QuickQuoteDefinition = {
    ...zudav,
    instalments: ({ data }) => data?.Masters.Installments_HU,
    yearly: zudavYearly,
    // The discount for three years is not cut to whole per cents here.
    termRule: { ...usualTerms, termPercent: usualTerms.optionPercent },
    series: threeFromChosen,
    admits: members =>
      members[0].insuredPlanTypeText !== 'MINI' ||
      (members.length <= 6 && members.every(({ code }) => isClose(code))),
    buyPage: 'BuyYrvPage',
  }

  /** A family compares its sums as premiums. */
  override get sharesSum() {
    const [self] = this.memberArray
    return !!self && !this.floater && this.offeredTo(self).length > 1
  }

  /** The covers were chosen for one plan. */
  override offeredTo({ insuredPlanTypeText: plan }: MemberCard) {
    return this.sumInsuredOptions.filter(({ title }) => title.toUpperCase() === plan)
  }
}
