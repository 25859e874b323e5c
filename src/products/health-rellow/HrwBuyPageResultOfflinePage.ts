import type { QuickQuoteDefinition } from '../../kits/quick-quote/definition'
import { QuickQuoteResult } from '../../kits/quick-quote/QuickQuoteResult'
import { usualTerms } from '../../kits/quick-quote/terms'
import { type SeriesRule, threeFromChosen } from '../../kits/quoting/series'
import { rellowQuickQuote } from './members'
import { rellowYearly } from './premiums'
import { HIGHEST_LIMITED, rellow } from './product'

/** Sums with an optional sub-limit are compared among themselves, and so are the higher ones. */
const threeAlike: SeriesRule = (options, chosen) => {
  const isHigh = ({ suminsured }: (typeof options)[0]) => suminsured > HIGHEST_LIMITED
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
}
