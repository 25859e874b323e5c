import type { PlanCard } from '../../core/records'
import type { CkycResult } from '../../kits/plans/kyc'
import { PlanSelectionPage } from '../../kits/plans/PlanSelectionPage'
import { type Contact, contactRefusal, tidyContact } from '../../kits/proposal/contact'
import { merrowPlans } from './plans'

/** Stands for the name of a customer while it is not known. */
const NAMELESS = 'Customer'

export class BuyMerrowPremiumResultPage extends PlanSelectionPage {
  readonly definition = merrowPlans

  /** The name can be left out, because the KYC registry will tell it. */
  protected override contactRefusal() {
    const contact = tidyContact(this.buyer.contact)
    return contactRefusal({ ...contact, name: contact.name || NAMELESS })
  }

  /** An e-mailed proposal needs the name: the registry is not asked before. */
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
