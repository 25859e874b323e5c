import type { Answer } from '../../core/answer'
import { gatewayAddress, type RequestPage, type ReturnPage } from '../payment/addresses'
import type { Details } from '../payment/outcome'
import { PayingPage } from '../payment/PayingPage'

/** Takes the first instalment of a premium, and the authority to collect the later ones. */
export abstract class MandatePage extends PayingPage {
  protected override readonly tokenPages: ReturnPage[] = ['Cancel', 'Failure', 'Success', 'SuccessEnach']

  protected mandateAddress(page: RequestPage, SI: string, more: Record<string, string> = {}) {
    const { service } = this.app
    const { request, tokenID } = service.webPageQuery(this.paymentIds)
    const query = { request, tokenID: encodeURIComponent(tokenID), SI, ...more }
    return gatewayAddress(service.baseUrl, page, query)
  }

  /** Here "500" tells of a payment under way. */
  protected override showUnpaid(answer: Answer<Details> | undefined) {
    if (!answer) return super.showUnpaid(answer)
    if (answer.ReturnCode === '807') return this.signInAgain(answer)
    this.refuse(answer)
    if (answer.ReturnCode === '500') return this.openResult('pending', answer.Data)
  }

  override onBackButton() {
    this.onBackClick()
  }
}
