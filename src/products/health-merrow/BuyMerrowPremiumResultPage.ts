import type { PlanCard } from '../../core/records'
import type { CkycResult } from '../../kits/plans/kyc'
import { PlanSelectionPage } from '../../kits/plans/PlanSelectionPage'
import { type Contact, contactRefusal, tidyContact } from '../../kits/proposal/contact'
import { merrowPlans } from './plans'

/** Whoever gets a quote before anybody knows the name. */
const NAMELESS = 'Customer'

export class BuyMerrowPremiumResultPage extends PlanSelectionPage {
  readonly definition = merrowPlans

  /** The registry will tell the name. */
  protected override contactRefusal() {
    const contact = tidyContact(this.buyer.contact)
    return contactRefusal({ ...contact, name: contact.name || NAMELESS })
  }

  /** It is not asked before a proposal is e-mailed. */
  protected override emailRefusal() {
    return super.contactRefusal()
  }

  protected override share(contact: Contact, card: PlanCard, manner: { quiet?: true }) {
    return super.share({ ...contact, name: contact.name || NAMELESS }, card, manner)
  }

  protected override takeRegistered(result: CkycResult) {
    super.takeRegistered(result)
    const { email, mobile, c_address, p_address } = result
    Object.assign(this.sale.members[0], {
      ckycEmail: email ?? '',
      ckycMobile: mobile ?? '',
      c_address: c_address ?? '',
      p_address: p_address ?? '',
      api_result: result,
    })
  }
}
