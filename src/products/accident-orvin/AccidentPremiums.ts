import type { Refuse } from '../../core/answer'
import { BuyingPage } from '../../kits/plans/BuyingPage'
import { isEmployee } from './enquiry'

/** What both premium pages have in common. */
export abstract class AccidentPremiums<Params extends object> extends BuyingPage<Params> {
  protected readonly told: Refuse = answer => this.refuse(answer)

  get isEmployee() {
    return isEmployee(this.app)
  }

  /** Sends the customer the quote in place of a proposal. The popup confirms that it was sent. */
  protected override saveEmailData() {
    return this.shareQuote()
  }
}
