import { type ConfirmationDefinition, ConfirmationPage } from '../../kits/confirmation/ConfirmationPage'
import { orvinProposal } from './proposal'

export class HorVerifyDetailsPage extends ConfirmationPage {
  readonly definition: ConfirmationDefinition = {
    product: orvinProposal,
    resendSeconds: 60,
    payPage: 'HorPaymentMethodPage',
    instalmentPage: 'HorDisclaimerPage',
  }
}
