import type { App } from '../../app/app'
import { Watched } from '../../core/watched'
import type { Contact } from '../proposal/contact'

/** Asks who buys the chosen premium, or who is to have the quote. */
export class BuyerForm extends Watched {
  open = false
  /** True where the form asks who is to have the quote, not who buys. */
  sharing = false
  contact: Contact = { name: '', email: '', mobile: '' }
  /** Who has been sent the chosen premium. */
  sentTo?: Contact
  /** What was typed before the form was closed, and never checked. */
  private unchecked?: Contact

  constructor(private readonly app: App) {
    super()
  }

  /** Opens the form with the contact that was accepted last. */
  show(sharing: boolean) {
    const { session } = this.app
    this.contact = {
      name: session.get('propName') ?? '',
      email: session.get('email') ?? '',
      mobile: session.get('mobile') ?? '',
      ...this.unchecked,
    }
    this.sentTo = undefined
    this.sharing = sharing
    this.open = true
  }

  /** `keepsTyped`: the next time the form opens, it shows the buyer as typed now. */
  close(keepsTyped = false) {
    if (keepsTyped && !this.sharing) this.unchecked = this.contact
    this.open = false
  }

  /** Accepts a contact for all pages. */
  keep(contact: Contact) {
    this.contact = contact
    this.unchecked = undefined
    this.app.session.setAll({ propName: contact.name, email: contact.email, mobile: contact.mobile })
  }
}
