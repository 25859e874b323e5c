import { type ChoiceDefinition, ChoicePage } from '../../kits/mandate/ChoicePage'
import { combinedPayments } from './payments'

export class CbNewDisclaimerPage extends ChoicePage {
  readonly definition: ChoiceDefinition = {
    ...combinedPayments,
    errorToast: true,
    followUpPage: 'CbNonDirEnachPaymentPage',
  }

  /** It holds the two months that are due at first, whoever collects the later ones. */
  override get amount() {
    return this.planCardDetails.CalculatedServiceResp.PremWithServTax
  }
}
