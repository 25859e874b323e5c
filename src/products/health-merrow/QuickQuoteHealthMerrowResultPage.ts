import type { QuickQuoteDefinition } from '../../kits/quick-quote/definition'
import { QuickQuoteResult } from '../../kits/quick-quote/QuickQuoteResult'
import { threeFromChosen } from '../../kits/quoting/series'
import { merrowOffline } from './members'
import { merrowYearly } from './premiums'

export class QuickQuoteHealthMerrowResultPage extends QuickQuoteResult {
  readonly definition: QuickQuoteDefinition = {
    ...merrowOffline,
    yearly: merrowYearly,
    series: threeFromChosen,
    buyPage: 'BuyMerrowPage',
  }
}
