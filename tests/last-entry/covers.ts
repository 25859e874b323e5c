import type { CoverChoice } from '../../src/products/accident-orvin/CoverChoice'
import type { CbBaseProductHealthReriroPage } from '../../src/products/combined/CbBaseProductHealthReriroPage'
import type { OptionalCovers } from '../../src/products/zadido-dazar/OptionalCovers'
import type { CoverBuilder } from '../../src/products/zudav-health/CoverBuilder'
import { passCovers } from '../covers'
import { until } from '../start-app'
import type { Station } from './agent'

/** The same wish on every way. */
export const covers: Station<CoverBuilder | OptionalCovers> = {
  goOn: (page, agent) => agent.tap(passCovers(page)),
}

/** The covers as they are proposed for each person. What was chosen earlier may have to be priced first. */
export const accidentCovers: Station<CoverChoice> = {
  async goOn(page, agent) {
    await until(() => !agent.started.screen.isLocked, 'the price of the covers')
    for (const _ of page.people.slice(1)) await page.nextPageClick()
    await agent.tap(page.nextPageClick())
  },
}

/** Health Orvin with all that can be added for these persons. */
export const bundle: Station<CbBaseProductHealthReriroPage> = {
  async goOn(page, agent) {
    const { choices } = agent.wish
    await until(() => page.isPriced || agent.said.length, 'the health premium')
    if (page.bundle.base.ProductType !== 'healthorvin') await page.changeBase({ ProductType: 'healthorvin' })
    if (!page.bundle.topUp) await page.addTopUp(true)
    const isWanted = choices.accident !== 'without'
    if (isWanted && !page.hasInfant && !page.bundle.accident) await page.addAccident(true)
    choices.accident = page.bundle.accident ? 'with' : 'without'
    await agent.tap(page.navBuild())
  },
}
