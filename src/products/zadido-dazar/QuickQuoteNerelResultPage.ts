import type { QuickQuoteDefinition } from '../../kits/quick-quote/definition'
import { upTo } from '../../kits/quick-quote/definition'
import { QuickQuoteResult } from '../../kits/quick-quote/QuickQuoteResult'
import { usualTerms } from '../../kits/quick-quote/terms'
import { threeFromChosen } from '../../kits/quoting/series'
import { byBand, fitCovers } from './covers'
import { zadidoYearly } from './premiums'
import { zadido } from './product'

export class QuickQuoteNerelResultPage extends QuickQuoteResult {
  readonly definition: QuickQuoteDefinition = {
    ...zadido,
    instalments: ({ data }) => data?.Masters.Installments_HU,
    yearly: zadidoYearly,
    termRule: { ...usualTerms, round: { yearly: Math.round, net: Math.round } },
    series: threeFromChosen,
    admits: upTo(8, 'ESSENTIAL'),
    fit: (...family) => fitCovers(...family, byBand),
    buyPage: 'BuyNerelPage',
  }
}
