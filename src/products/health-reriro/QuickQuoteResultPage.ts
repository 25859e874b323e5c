import { type QuickQuoteDefinition, QuickQuoteResult } from '../../kits/quick-quote/QuickQuoteResult'
import { everySum } from '../../kits/quoting/series'
import { reriroPremiums } from './premiums'
import { reriro } from './product'

export class QuickQuoteResultPage extends QuickQuoteResult {
  readonly definition: QuickQuoteDefinition = {
    ...reriro,
    premiums: reriroPremiums,
    series: everySum,
    smallPlan: 'MERROW',
    buyPage: 'BuyPage',
  }
}
