import { type ConfirmationDefinition, ConfirmationPage } from '../../kits/confirmation/ConfirmationPage'
import { zadidoProposal } from './proposal'

export class NerelPolicyVerifyDetailsPage extends ConfirmationPage {
  readonly definition: ConfirmationDefinition = {
    product: zadidoProposal,
    resendSeconds: 180,
    payPage: 'NerelPolicyPaymentMethodPage',
    instalmentPage: 'YrvPolicyDisclaimerPage',
  }
}
