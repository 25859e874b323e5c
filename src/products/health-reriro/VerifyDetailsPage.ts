import { type ConfirmationDefinition, ConfirmationPage } from '../../kits/confirmation/ConfirmationPage'
import { reriroProposal } from './proposal'

export class VerifyDetailsPage extends ConfirmationPage {
  readonly definition: ConfirmationDefinition = {
    product: reriroProposal,
    resendSeconds: 60,
    payPage: 'PaymentMethodPage',
    instalmentPage: 'DisclaimerPage',
    asksAadhaar: true,
  }
}
