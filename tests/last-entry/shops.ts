import { figure } from '../../src/core/amounts'
import type { BuyingPage } from '../../src/kits/plans/BuyingPage'
import type { PlanSelectionPage } from '../../src/kits/plans/PlanSelectionPage'
import type { BuyPremiumlistviewPage } from '../../src/products/accident-orvin/online/BuyPremiumlistviewPage'
import type { PaPremiumResultViewPage } from '../../src/products/accident-orvin/templates/PaPremiumResultViewPage'
import type { CbSummaryPage } from '../../src/products/combined/CbSummaryPage'
import { until } from '../start-app'
import type { Agent } from './agent'
import { changes, lookAtChange } from './change'
import { controls, lookAtControls, settleControls } from './controls'
import type { Shop } from './premiums'

/** A premium for the wished term, or else for the first on offer. */
function chooseTerm(page: BuyingPage, { wish }: Agent, cards = page.cards) {
  const chosen = cards.find(({ ptTitle }) => ptTitle === wish.term) ?? cards[0]
  wish.term = chosen.ptTitle
  page.selectSumInsured(chosen)
}

const waysOf = (page: PlanSelectionPage) => {
  if (!page.definition.sellsInstalments) return []
  return page.floater ? page.instalments.map(({ CMCode }) => CMCode) : page.tabs.map(({ code }) => code)
}

export const plans: Shop<PlanSelectionPage> = {
  isReady: ({ cards }) => cards.length,
  look(page, agent) {
    lookAtChange(page, agent)
    lookAtControls(page, agent)
  },
  ways: waysOf,
  detours: (page, agent) => ({ ...controls(page, agent), ...changes(page, agent) }),
  async choose(page, agent) {
    const { wish, family, started } = agent
    await settleControls(page, agent)
    await until(() => !started.screen.isLocked, 'the premiums')
    const ways = waysOf(page)
    const way = ways.find(way => way === wish.way) ?? ways[0]
    if (page.floater && way && way !== page.installTyp) await page.onSelectChange(way)
    if (!page.floater) {
      if (way) page.showTab(way)
      return chooseTerm(page, agent, page.cardsOnShow)
    }
    const tab = page.tabs.find(({ code }) => code === wish.term) ?? page.tabs[0]
    page.showTab(tab.code)
    const ofFamily = page.cardsOnShow.find(({ sumInsured }) => figure(sumInsured) === family.sum)
    if (!ofFamily) throw new Error(`There is no premium for ${family.sum}.`)
    page.selectSumInsured(ofFamily)
  },
}

export const accidentTerms: Shop<BuyPremiumlistviewPage> = {
  isReady: ({ cards }) => cards.length,
  ways: () => ['FULL', 'Monthly', 'Quarterly', 'HalfYearly'],
  choose(page, agent) {
    page.showTab((agent.wish.way as typeof page.pet) ?? 'FULL')
    chooseTerm(page, agent)
  },
}

/** After a corrected date of birth, somebody may be too young for the accident cover: the page before has others. */
export const bundles: Shop<CbSummaryPage> = {
  isReady: ({ cards, refusal }) => cards.length || refusal,
  refusal: page => page.refusal,
  choose: chooseTerm,
}

export const templates: Shop<PaPremiumResultViewPage> = {
  isReady: page => page.templates.length,
  async choose(page) {
    await page.showCardDetailsPop(page.templates[1])
  },
}
