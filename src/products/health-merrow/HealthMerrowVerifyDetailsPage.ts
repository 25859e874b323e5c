import type { Answer } from '../../core/answer'
import { type ConfirmationDefinition, ConfirmationPage } from '../../kits/confirmation/ConfirmationPage'
import { merrowProposal } from './proposal'

/** JSON text with the number of the validation. */
type Validation = { CRTValidate?: string } | null

export class HealthMerrowVerifyDetailsPage extends ConfirmationPage {
  readonly definition: ConfirmationDefinition = {
    product: merrowProposal,
    resendSeconds: 180,
    payPage: 'PaymentMethodHealthMerrowPage',
  }

  /** The insurer must be able to issue the policy before the customer is asked. */
  protected override async beforePassword() {
    const { QuotationID, UID } = this.selectedCardArray
    const record = { QuotationID, UID, PID: this.app.session.get('policyID') }
    const path = '/HealthCRTValidate.svc/HealthPreCRTValidate'
    const answer = await this.app.service.ask<Validation>(path, record)
    if (answer?.ReturnCode === '0') return true
    const id = validationId(answer)
    this.refuse(answer && id ? { ...answer, ReturnMsg: `${answer.ReturnMsg} (Validation ${id})` } : answer)
    return false
  }
}

/** By this the branch finds out more about a refusal. */
const validationId = (answer?: Answer<Validation>) =>
  String(answer?.Data?.CRTValidate).match(/"strPreCRTTranID"\s*:\s*"([^"]+)"/)?.[1]
