import { ServicePage } from '../app/service-page'

interface CatalogueParams {
  page?: string
  /** "online" to buy, "offline" for a quick quote; absent from the home page. */
  policyStatus?: string
}

/** A page on the way to a product. */
export abstract class CataloguePage extends ServicePage<CatalogueParams> {
  /** True while the menu button is hidden. */
  abstract readonly showButton: boolean

  get policyStatus() {
    return this.params.policyStatus ?? 'firsttime'
  }

  protected get isSignedIn() {
    return this.app.session.isSignedIn
  }

  /** Who signed in to buy is priced by the back end; everybody else gets a quick quote. */
  protected get isOnline() {
    return this.isSignedIn && ['online', 'firsttime'].includes(this.policyStatus)
  }
}
