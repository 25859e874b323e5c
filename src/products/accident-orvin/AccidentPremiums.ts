import type { Refuse } from '../../core/answer'
import { BuyingPage } from '../../kits/plans/BuyingPage'
import { tidyContact } from '../../kits/proposal/contact'
import { isEmployee } from './enquiry'

/** What both premium pages have in common. */
export abstract class AccidentPremiums<Params extends object> extends BuyingPage<Params> {
  protected readonly told: Refuse = answer => this.refuse(answer)

  get isEmployee() {
    return isEmployee(this.app)
  }

  /** Saves the proposal and sends the customer its premium: the popup tells of both. */
  protected override async saveEmailData() {
    this.buyer.keep(tidyContact(this.buyer.contact))
    if (this.startsAnother() && !(await this.quoteAgain())) return
    if (await this.sendStage1Data()) await this.sendEMailSMS()
  }
}
