import type { Request } from '../../kits/payment/outcome'
import { type PaymentDefinition, PaymentPage } from '../../kits/payment/PaymentPage'
import { parametersOf, type WexorCard } from './card'

export class WexorpaymentmethodPage extends PaymentPage {
  readonly definition: PaymentDefinition = {
    caption: 'Health Wexor',
    service: 'Payment.svc',
    resultPage: 'WexorpaymentsuccessPage',
    noChequeDate: 'Please enter cheque date.',
    withoutEnach: true,
  }

  protected override outcomeRequest(): Request {
    const [path, ids] = super.outcomeRequest()
    return [path, { ...ids, ProductType: 'wexor' }]
  }

  /** To the paisa, as the insurer worked it out. */
  protected override get floatAmount() {
    return parametersOf((this.planCardDetails as WexorCard).entry).TotalPremium
  }
}
