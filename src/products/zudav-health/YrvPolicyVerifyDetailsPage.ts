import { type ConfirmationDefinition, ConfirmationPage } from '../../kits/confirmation/ConfirmationPage'
import { zudavProposal } from './proposal'

export class YrvPolicyVerifyDetailsPage extends ConfirmationPage {
  readonly definition: ConfirmationDefinition = {
    product: zudavProposal,
    resendSeconds: 180,
    payPage: 'YrvPolicyPaymentMethodPage',
    instalmentPage: 'YrvPolicyDisclaimerPage',
  }
}
