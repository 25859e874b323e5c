import { CataloguePage, startJourney } from './catalogue'

/** Health or accident cover. */
export class ProductLandingPage extends CataloguePage {
  static override view = () => import('./ProductLandingView.vue')

  private get isAllowedPATemplateflag() {
    return this.app.session.get('isAllowedPATemplate') === '1'
  }

  override load() {
    this.app.session.set('isViewPopped', '')
    this.showButton = !this.isSignedIn
  }

  goToProductListing() {
    const { page, loginStatus } = this.params
    this.app.nav.push('ProductlistingPage', { page, loginStatus, policyStatus: this.policyStatus })
  }

  /** Users with ready-made accident covers have a journey of their own. */
  accident() {
    startJourney(this.app, ['ProposerDetails', 'isViewPopped', 'propName', 'email', 'mobile'])
    if (this.isAllowedPATemplateflag) {
      this.app.service.setDetailstoBlank()
      this.openEntry('PaPremiunBuyPage', 'QuickqoutePage')
    } else {
      this.openEntry('PremiumBuyPage', 'QuickqoutePage')
    }
  }
}
