import { Page } from '../../../../app/page'

/** Shows example prices, because only the back end can price a bike. */
export class TwOfflineBuyDetailsPage extends Page {
  static override view = () => import('./ExamplesView.vue')

  readonly examples = [
    { title: '1 Year Policy', price: 14500 },
    { title: '2 Year Policy', price: 17000, earlier: 22000 },
    { title: '3 Year Policy', price: 25000, earlier: 30000 },
  ]

  /** To the other quick quotes. */
  gotIt() {
    return this.app.nav.push('ProductLandingPage', { policyStatus: 'offline' })
  }
}
