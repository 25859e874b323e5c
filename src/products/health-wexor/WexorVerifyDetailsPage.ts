import { type ConfirmationDefinition, ConfirmationPage } from '../../kits/confirmation/ConfirmationPage'
import { wexorProposal } from './proposal'

export class WexorVerifyDetailsPage extends ConfirmationPage {
  readonly definition: ConfirmationDefinition = {
    product: wexorProposal,
    resendSeconds: 60,
    payPage: 'WexorpaymentmethodPage',
    withoutAbha: true,
    asksAadhaar: true,
  }
}
