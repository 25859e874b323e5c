import type { App } from '../app/app'
import { Page } from '../app/page'

export interface CatalogueParams {
  page?: string
  /** "online" to buy, "offline" for a quick quote; absent from the home page. */
  policyStatus?: string
  loginStatus?: boolean
}

/** A page on the way to a product. */
export abstract class CataloguePage extends Page<CatalogueParams> {
  /** True while the menu button is hidden. */
  showButton = true

  get policyStatus() {
    return this.params.policyStatus ?? 'firsttime'
  }

  protected get isSignedIn() {
    return this.app.session.get('pagename') === 'Login'
  }

  /** Products are bought online by those who signed in to buy; everybody else gets a quick quote. */
  protected openEntry(online: string, offline: string) {
    const buys = this.isSignedIn && ['online', 'firsttime'].includes(this.policyStatus)
    this.app.nav.push(buys ? online : offline)
  }
}

/** Forgets the last customer's KYC check and the journey keys that a product uses. */
export function startJourney({ session }: App, keys: string[]) {
  session.set('CKYC', 'false')
  for (const key of ['ckyc_number', 'ReferenceNo', 'KeralaCESS', ...keys]) session.set(key, '')
}
