import { CataloguePage } from './catalogue'
import { healthProducts, type ProductCard } from './products'

/** The health products. Opening one forgets the last customer. */
export class ProductlistingPage extends CataloguePage {
  static override view = () => import('./ProductlistingView.vue')
  readonly products = healthProducts

  get showButton() {
    return !this.isSignedIn || this.policyStatus === 'offline'
  }

  override load() {
    this.app.service.setDetailstoBlank()
  }

  open({ online, offline, reset }: ProductCard) {
    const { app, isOnline } = this
    app.service.startJourney()
    reset?.(app, isOnline)
    app.nav.push(isOnline ? online : offline)
  }
}
