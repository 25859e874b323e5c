import { type ConfirmationDefinition, ConfirmationPage } from '../../kits/confirmation/ConfirmationPage'
import { lunorProposal } from './proposal'

export class VerifyDetailsLunorPage extends ConfirmationPage {
  readonly definition: ConfirmationDefinition = {
    product: lunorProposal,
    resendSeconds: 180,
    payPage: 'PaymentMethodLunorPage',
    instalmentPage: 'NewDisclaimerLunorPage',
  }
}
