import type { SumInsuredOption } from '../../core/sums'
import type { QuickQuoteDefinition } from '../../kits/quick-quote/definition'
import { QuickQuoteResult } from '../../kits/quick-quote/QuickQuoteResult'
import { usualTerms } from '../../kits/quick-quote/terms'
import { type SeriesRule, threeFromChosen } from '../../kits/quoting/series'
import { rellowQuickQuote } from './members'
import { rellowYearly } from './premiums'
import { HIGHEST_LIMITED, rellow, SUB_LIMIT } from './product'
import { RellowChoice } from './RellowChoice'

const isHigh = ({ suminsured }: SumInsuredOption) => suminsured > HIGHEST_LIMITED

/** Sums with an optional sub-limit are compared among themselves, and so are the higher ones. */
const threeAlike: SeriesRule = (options, chosen) => {
  const group = options.some(option => option.sicode === chosen && isHigh(option))
  return threeFromChosen(
    options.filter(option => isHigh(option) === group),
    chosen,
  )
}

export class HrwBuyPageResultOfflinePage extends QuickQuoteResult {
  readonly definition: QuickQuoteDefinition = {
    ...rellow,
    plans: rellowQuickQuote.plans,
    yearly: rellowYearly,
    termRule: { ...usualTerms, oneYear: true },
    series: threeAlike,
    removesMembers: true,
    buyPage: 'HrwBuyPage',
  }

  private get allowsLimit() {
    const chosen = this.sumInsuredOptions.find(({ sicode }) => sicode === this.memberArray[0].insuredCode)
    return !chosen || !isHigh(chosen)
  }

  /** The optional sub-limit may have been chosen with a lower sum insured. */
  override load() {
    const choice = this.app.ofSale(RellowChoice)
    if (this.allowsLimit || !choice.optSubLimitToggle) return
    choice.optSubLimitToggle = false
    this.app.service.showToast('The optional sub-limit is for sums up to ₹10 lakh. It has been taken out.')
  }

  override get controls() {
    return super.controls.filter(({ label }) => label !== SUB_LIMIT || this.allowsLimit)
  }
}
