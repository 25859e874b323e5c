import { Page } from '../../app/page'
import { RenewalService } from './RenewalService'

/** A sample of a renewal that falls due. */
export class RenewalDashboardPage extends Page {
  static override view = () => import('./RenewalDashboardView.vue')

  /** The sample has no customer. An empty renewal is begun, so that the last customer's is not paid by mistake. */
  gotoPayment() {
    this.app.single(RenewalService).updaterenewalPolicyRenew()
    this.app.nav.push('RenewalPaymentPage')
  }
}
