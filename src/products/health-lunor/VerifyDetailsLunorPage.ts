import { type ConfirmationDefinition, ConfirmationPage } from '../../kits/confirmation/ConfirmationPage'
import { lunorProposal } from './proposal'

export class VerifyDetailsLunorPage extends ConfirmationPage {
  readonly definition: ConfirmationDefinition = {
    product: lunorProposal,
    tests: ['token', 'network'],
    resendSeconds: 180,
    payPage: 'PaymentMethodLunorPage',
    instalmentPage: 'NewDisclaimerLunorPage',
  }
}
