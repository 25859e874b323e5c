import { type ConfirmationDefinition, ConfirmationPage } from '../../kits/confirmation/ConfirmationPage'
import { rellowProposal } from './proposal'

export class HrwVerifyDetailsPage extends ConfirmationPage {
  readonly definition: ConfirmationDefinition = {
    product: rellowProposal,
    resendSeconds: 60,
    payPage: 'HrwPaymentMethodPage',
    instalmentPage: 'HrwOldDisclaimerPage',
    withoutAbha: true,
  }
}
