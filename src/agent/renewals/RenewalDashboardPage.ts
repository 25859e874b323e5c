import { Page } from '../../app/page'
import { RenewalService } from './RenewalService'

/** A sample of a renewal that falls due. */
export class RenewalDashboardPage extends Page {
  static override view = () => import('./RenewalDashboardView.vue')

  /** There is nobody behind the sample: what is paid next must not be the last customer's renewal. */
  gotoPayment() {
    this.app.single(RenewalService).updaterenewalPolicyRenew()
    this.app.nav.push('RenewalPaymentPage')
  }
}
