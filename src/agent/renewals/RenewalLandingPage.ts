import { Page } from '../../app/page'
import { RenewalService } from './RenewalService'

/** Where renewals begin. */
export class RenewalLandingPage extends Page {
  static override view = () => import('./RenewalLandingView.vue')

  override load() {
    this.app.single(RenewalService).fetchProdTypeDropDown()
  }

  redirectOnRenewal() {
    this.app.single(RenewalService).updaterenewalPolicyRenew()
    this.app.nav.push('RenewalNowPage')
  }

  openDue() {
    this.app.nav.push('GracePeriodListingPage')
  }
}
