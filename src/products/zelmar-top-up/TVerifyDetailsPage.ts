import { type ConfirmationDefinition, ConfirmationPage } from '../../kits/confirmation/ConfirmationPage'
import { topUpProposal } from './proposal'

export class TVerifyDetailsPage extends ConfirmationPage {
  readonly definition: ConfirmationDefinition = {
    product: topUpProposal,
    resendSeconds: 60,
    payPage: 'TpaymentmethodPage',
    instalmentPage: 'DisclaimerPage',
    asksAadhaar: true,
  }
}
