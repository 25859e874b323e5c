import { FollowUpPage } from '../../kits/mandate/FollowUpPage'
import { combinedPayments } from './payments'

export class CbNonDirEnachPaymentPage extends FollowUpPage {
  readonly definition = { ...combinedPayments, errorToast: true as const }

  /** The first payment. A monthly one has two months already: never double it. */
  override get amount() {
    return this.planCardDetails.CalculatedServiceResp.PremWithServTax
  }
}
