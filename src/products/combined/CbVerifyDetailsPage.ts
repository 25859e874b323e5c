import { type ConfirmationDefinition, ConfirmationPage } from '../../kits/confirmation/ConfirmationPage'
import { combinedProposal } from './proposal'

export class CbVerifyDetailsPage extends ConfirmationPage {
  readonly definition: ConfirmationDefinition = {
    product: combinedProposal,
    resendSeconds: 180,
    withoutAbha: true,
    payPage: 'CbPaymentMethodPage',
    instalmentPage: 'CbNewDisclaimerPage',
  }
}
