import { type ConfirmationDefinition, ConfirmationPage } from '../../../kits/confirmation/ConfirmationPage'
import { templateProposal } from '../proposal'

export class PaCrVerifyDetailsPage extends ConfirmationPage {
  readonly definition: ConfirmationDefinition = {
    product: templateProposal,
    resendSeconds: 60,
    payPage: 'PaCrPaymentMethodPage',
    asksAadhaar: true,
    takesNumber: true,
  }
}
