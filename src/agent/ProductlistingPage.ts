import { CataloguePage, startJourney } from './catalogue'
import { healthProducts, type ProductCard } from './products'

/** The health products. Opening one forgets the last customer. */
export class ProductlistingPage extends CataloguePage {
  static override view = () => import('./ProductlistingView.vue')
  readonly products = healthProducts

  override load() {
    this.app.service.setDetailstoBlank()
    this.showButton = !this.isSignedIn || this.policyStatus === 'offline'
  }

  open({ online, offline, keys = [], reset }: ProductCard) {
    startJourney(this.app, keys)
    reset?.(this.app)
    this.openEntry(online, offline)
  }
}
