import { CataloguePage } from './catalogue'
import { healthProducts, type ProductCard } from './products'

/** The health products. Each opens in a new sale, which knows nothing of the last customer. */
export class ProductlistingPage extends CataloguePage {
  static override view = () => import('./ProductlistingView.vue')

  get products() {
    return healthProducts.filter(product => this.entryOf(product))
  }

  private entryOf({ online, offline }: ProductCard) {
    return this.isOnline ? online : offline
  }

  get showButton() {
    return !this.isSignedIn || this.policyStatus === 'offline'
  }

  open(product: ProductCard) {
    const entry = this.entryOf(product)
    if (entry) this.app.nav.begin(entry)
  }
}
