import { type ConfirmationDefinition, ConfirmationPage } from '../../kits/confirmation/ConfirmationPage'
import { rellowProposal } from './proposal'

export class HrwVerifyDetailsPage extends ConfirmationPage {
  readonly definition: ConfirmationDefinition = {
    product: rellowProposal,
    tests: ['token', 'network'],
    resendSeconds: 60,
    payPage: 'HrwPaymentMethodPage',
    instalmentPage: 'HrwOldDisclaimerPage',
    withoutAbha: true,
  }
}
