import type { QuickQuoteDefinition } from '../../kits/quick-quote/definition'
import { QuickQuoteResult } from '../../kits/quick-quote/QuickQuoteResult'
import { type TermRule, usualTerms } from '../../kits/quick-quote/terms'
import { type SeriesRule, threeAround } from '../../kits/quoting/series'
import { planChoice } from './plan-choice'
import { orvinYearly } from './premiums'
import { orvin } from './product'

/** Where five lakhs were chosen and are a plan's highest sum, no lower ones are shown beside them. */
const series: SeriesRule = (options, chosen) => {
  const highest = options.at(-1)
  const standsAlone = highest?.suminsured === 5e5 && highest.sicode === chosen
  return standsAlone ? [highest] : threeAround(options, chosen)
}

const longTerm = (years: number) => [0, 0, 5, 10][years]
const termRule: TermRule = {
  ...usualTerms,
  termPercent: longTerm,
  optionPercent: longTerm,
  round: { instalment: Math.round },
}

export class HorOfflineBuyPageResultPage extends QuickQuoteResult {
  readonly definition: QuickQuoteDefinition = {
    ...orvin,
    yearly: orvinYearly,
    termRule,
    series,
    agentLimit: true,
    removesMembers: true,
    buyPage: 'HorGetQuickQuotePincodePage',
  }

  /** Families come here under the policy types of other products too. */
  override get floater() {
    return !!this.memberArray[0]?.PolicyType.endsWith('F')
  }

  override get controls() {
    return [planChoice(this.sumInsuredOptions, this.memberArray)]
  }
}
