import { FollowUpPage } from '../../kits/mandate/FollowUpPage'
import { combinedPayments } from './payments'

export class CbNonDirEnachPaymentPage extends FollowUpPage {
  readonly definition = { ...combinedPayments, errorToast: true as const }

  /** It holds the two months that are due at first. */
  override get amount() {
    return this.planCardDetails.CalculatedServiceResp.PremWithServTax
  }
}
