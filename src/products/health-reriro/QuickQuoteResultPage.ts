import { type QuickQuoteDefinition, upTo } from '../../kits/quick-quote/definition'
import { QuickQuoteResult } from '../../kits/quick-quote/QuickQuoteResult'
import { yearlyPremium } from '../../kits/quick-quote/yearly'
import { everySum } from '../../kits/quoting/series'
import { reriroPremiums } from './premiums'
import { reriro } from './product'

export class QuickQuoteResultPage extends QuickQuoteResult {
  readonly definition: QuickQuoteDefinition = {
    ...reriro,
    yearly: (...quote) => yearlyPremium(reriroPremiums, ...quote),
    series: everySum,
    admits: upTo(6, 'MERROW'),
    agentLimit: true,
    buyPage: 'BuyPage',
  }
}
