import { type QuickQuoteDefinition, QuickQuoteResult } from '../../kits/quick-quote/QuickQuoteResult'
import { reriroPremiums } from './premiums'
import { reriro } from './product'

export class QuickQuoteResultPage extends QuickQuoteResult {
  readonly definition: QuickQuoteDefinition = {
    ...reriro,
    premiums: reriroPremiums,
    series: 'plan',
    smallPlan: 'MERROW',
    buyPage: 'BuyPage',
  }
}
