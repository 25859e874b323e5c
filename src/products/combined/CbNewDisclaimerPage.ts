import { type ChoiceDefinition, ChoicePage } from '../../kits/mandate/ChoicePage'
import { combinedPayments } from './payments'

export class CbNewDisclaimerPage extends ChoicePage {
  readonly definition: ChoiceDefinition = {
    ...combinedPayments,
    errorToast: true,
    followUpPage: 'CbNonDirEnachPaymentPage',
  }

  /** The first payment, however the later ones are collected. A monthly one has two months already: never double it. */
  override get amount() {
    return this.planCardDetails.CalculatedServiceResp.PremWithServTax
  }
}
