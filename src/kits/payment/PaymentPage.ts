import type { Answer } from '../../core/AppService'
import { gatewayAddress } from './addresses'
import type { PaymentOutcome } from './outcome'
import { PayingPage } from './PayingPage'

export interface PaymentDefinition {
  /** The file of the product's payment services. */
  service: string
  resultPage: string
  /** The product's name at the lender. */
  financingName: string
}

/** Takes the full premium of a confirmed proposal, by whichever method suits the customer. */
export abstract class PaymentPage extends PayingPage {
  static override view = () => import('./PaymentView.vue')
  abstract override readonly definition: PaymentDefinition

  openBrowser() {
    return this.pay(() =>
      this.visitGateway(
        () =>
          gatewayAddress(this.app.service.baseUrl, 'PGRequest', { ...this.gatewayQuery, isOpt_enach: 'N' }),
        {
          Cancel: token => this.app.service.keepToken(token),
          Failure: () => this.reportFailure(),
          Success: token => {
            this.app.service.keepToken(token)
            this.askOutcome()
          },
        },
      ),
    )
  }

  protected showUnpaid(answer: Answer<PaymentOutcome['Data']> | undefined) {
    if (answer?.ReturnCode === '806') this.openResult('pending', { Data: answer.Data })
    else this.refuse(answer)
  }
}
