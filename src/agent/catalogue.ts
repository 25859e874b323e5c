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

  /** Users who signed in to buy get their premiums from the back end; all others get a quick quote. */
  protected get isOnline() {
    return this.isSignedIn && ['online', 'firsttime'].includes(this.policyStatus)
  }
}
