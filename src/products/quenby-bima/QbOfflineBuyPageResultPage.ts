import type { QuickQuoteDefinition } from '../../kits/quick-quote/definition'
import { QuickQuoteResult } from '../../kits/quick-quote/QuickQuoteResult'
import { type TermRule, usualTerms } from '../../kits/quick-quote/terms'
import { threeAround } from '../../kits/quoting/series'
import { quenbyYearly } from './premiums'
import { quenby } from './product'

/** Two years save five per cent, whatever the tables say. */
const twoYears =
  (usual: TermRule['termPercent']): TermRule['termPercent'] =>
  (years, tables) =>
    years === 2 ? 5 : usual(years, tables)

const termRule: TermRule = {
  ...usualTerms,
  termPercent: twoYears(usualTerms.termPercent),
  optionPercent: twoYears(usualTerms.optionPercent),
  round: { gross: amount => Number(amount.toFixed(2)), net: Math.round, instalment: Math.round },
}

export class QbOfflineBuyPageResultPage extends QuickQuoteResult {
  readonly definition: QuickQuoteDefinition = {
    ...quenby,
    yearly: quenbyYearly,
    termRule,
    series: threeAround,
    agentLimit: true,
    buyPage: 'QbBuyPage',
  }

  /** Somebody who is insured alone can compare the terms, and then other sums insured. */
  override get cards() {
    if (this.floater || !this.memberArray.length) return super.cards
    const [{ insuredCode }] = this.memberArray
    const others = this.optionCards(Number(this.terms[0])).filter(
      ({ option }) => option?.sicode !== insuredCode,
    )
    return [...this.termCards(), ...others]
  }
}
