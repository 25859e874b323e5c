import { rememberedSignIn } from '../agent/sign-in'
import { NO_ANSWER } from '../core/answer'
import { Watched } from '../core/watched'
import type { App } from './app'
import { HomePage } from './HomePage'

/** The root component: side menu, back-button rule, network watch. */
export class MyApp extends Watched {
  username = ''
  /** Whether the menu shows the entries of health insurance. */
  healthSubmenu = true

  constructor(readonly app: App) {
    super()
    const { events, phone, service } = app
    phone.setStatusBarColour('#752127')
    events.subscribe('user:created', userName => {
      this.username = userName
    })
    events.subscribe('invalid:tokenID', () => this.menuButton())
    events.subscribe('network:offline', () => {
      service.globeNetworkStatus = 0
    })
    events.subscribe('network:online', () => {
      service.globeNetworkStatus = 1
    })
    setTimeout(() => phone.hideSplashScreen(), 3000)
    phone.onBackButton(() => this.backButtonFunction())
    service.initializeNetworkEvents()
    app.nav.show(new HomePage(app, {}))
  }

  /**
   * The phone's back button closes what lies over the page. On the first pages it leaves the app. On all others
   * the page decides, and most do nothing.
   */
  async backButtonFunction() {
    if (this.app.ui.closeTop()) return
    const { top, topName } = this.app.nav
    if (topName === 'LoginPage' || topName === 'LandingScreenPage') return this.closeAppFunc()
    if (topName === 'QuickQuotePage' && (await this.hasUser())) return this.closeAppFunc()
    top?.onBackButton?.()
  }

  /** Signed in, or remembered from an earlier run. */
  private async hasUser() {
    return this.app.session.isSignedIn || !!(await rememberedSignIn(this.app))
  }

  async closeAppFunc() {
    const leave = await this.app.ui.confirm({
      title: 'Close Application',
      message: 'Do you want to close this application?',
      cancel: 'No',
      ok: 'Yes',
    })
    if (leave) this.app.phone.leaveApp()
  }

  /** After an unforeseen error, tells the user that the tap had no effect, so that they can try again. */
  tellFailure(error: unknown) {
    console.error(error)
    this.app.service.showToast(NO_ANSWER)
  }

  toggleMenu() {
    this.healthSubmenu = !this.healthSubmenu
  }

  viewProfile() {
    this.app.nav.push('ViewProfilePage')
  }
  home() {
    this.app.nav.push('LandingScreenPage')
  }
  renewalLanding() {
    this.app.nav.push('RenewalLandingPage')
  }
  dashboard() {
    this.app.nav.push('DashboardPage')
  }
  goTOmarketingCollaterals() {
    this.app.nav.push('KnowledgebasePage')
  }
  goTOquickQuote() {
    this.app.nav.push('ProductLandingPage', { policyStatus: 'offline' })
  }
  goTOBuyPolicy() {
    this.app.nav.push('ProductLandingPage', { policyStatus: 'online' })
  }
  goToBranchLocator() {
    this.app.nav.push('HospitalLocatorPage', { gotoWhichPage: 'branch' })
  }
  goToHospitalList() {
    this.app.nav.push('HospitalLocatorPage', { gotoWhichPage: 'hospital' })
  }
  goToFaq() {
    this.app.nav.push('FaqPage')
  }

  /** Logout. */
  menuButton() {
    this.app.session.clear()
    this.app.nav.push('LoginPage')
  }
}
