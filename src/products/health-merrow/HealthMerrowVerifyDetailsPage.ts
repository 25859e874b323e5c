import { type ConfirmationDefinition, ConfirmationPage } from '../../kits/confirmation/ConfirmationPage'
import { merrowProposal } from './proposal'

export class HealthMerrowVerifyDetailsPage extends ConfirmationPage {
  readonly definition: ConfirmationDefinition = {
    product: merrowProposal,
    resendSeconds: 180,
    payPage: 'PaymentMethodHealthMerrowPage',
  }
}
