import { type ConfirmationDefinition, ConfirmationPage } from '../../kits/confirmation/ConfirmationPage'
import { quenbyProposal } from './proposal'

export class QbVerifyDetailsPage extends ConfirmationPage {
  readonly definition: ConfirmationDefinition = {
    product: quenbyProposal,
    resendSeconds: 60,
    payPage: 'QbPaymentMethodPage',
    instalmentPage: 'QbDisclaimerPage',
    withoutAbha: true,
  }
}
