import { type ConfirmationDefinition, ConfirmationPage } from '../../../kits/confirmation/ConfirmationPage'
import { accidentProposal } from '../proposal'

export class PaVerifyDetailsPage extends ConfirmationPage {
  readonly definition: ConfirmationDefinition = {
    product: accidentProposal,
    resendSeconds: 60,
    payPage: 'PaPaymentMethodPage',
    asksAadhaar: true,
    takesNumber: true,
  }
}
