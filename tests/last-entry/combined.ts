import type { CbBaseProductHealthReriroPage } from '../../src/products/combined/CbBaseProductHealthReriroPage'
import { until } from '../start-app'
import type { Station } from './agent'

/** Health Orvin with all that can be added for these persons. */
export const bundle: Station<CbBaseProductHealthReriroPage> = {
  async goOn(page, agent) {
    await until(() => page.isPriced || agent.said.length, 'the health premium')
    if (page.bundle.base.ProductType !== 'healthorvin') await page.changeBase({ ProductType: 'healthorvin' })
    if (!page.bundle.topUp) await page.addTopUp(true)
    if (!page.hasInfant && !page.bundle.accident) await page.addAccident(true)
    await agent.tap(page.navBuild())
  },
}
