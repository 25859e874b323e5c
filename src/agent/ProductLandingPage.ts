import { VehicleLists } from '../app/vehicle-lists'
import { CataloguePage } from './catalogue'
import { LoginPage } from './LoginPage'

/** The choice between cover for people and for vehicles. */
export class ProductLandingPage extends CataloguePage {
  static override view = () => import('./ProductLandingView.vue')

  get showButton() {
    return !this.isSignedIn
  }

  /** Users who signed in during a quick quote have only the sign-in page below: they go back to the home page. */
  override onBackClick() {
    const { nav } = this.app
    if (this.isSignedIn && nav.pages.at(-2) instanceof LoginPage) nav.push('LandingScreenPage')
    else super.onBackClick()
  }

  goToProductListing() {
    this.app.nav.push('ProductlistingPage', { page: this.params.page, policyStatus: this.policyStatus })
  }

  /** Users with ready-made accident covers buy them in a journey of their own. */
  goToPersonalAccdient() {
    const { session, nav } = this.app
    const isAllowedPATemplate = session.get('isAllowedPATemplate') === '1'
    const online = isAllowedPATemplate ? 'PaPremiunBuyPage' : 'PremiumBuyPage'
    nav.begin(this.isOnline ? online : 'QuickqoutePage')
  }

  async onTwoWheelerPolicy() {
    await this.app.single(VehicleLists).ready()
    this.app.nav.begin(this.isOnline ? 'TwRegistrationNumberPage' : 'TwOfflineBikeDetailsPage')
  }

  /** A partner's own journey for two-wheelers, on the web. */
  async createTwoWheelerPolicy() {
    const { service, session } = this.app
    const path = 'RODazave.svc/GetTwoWheelerEComJourney'
    const answer = await service.ask<string | null>(path, { UserId: session.get('UserId') })
    if (answer?.ReturnCode === '0') this.openOutside(answer.Data)
    else this.refuseOrSignIn(answer)
  }

  /** There is no quick quote for cars. */
  get sellsCars() {
    return this.isOnline
  }

  async onFourWheelerPolicy() {
    await this.app.single(VehicleLists).ready()
    this.app.nav.begin('FourWheelersNumberPage')
  }
}
