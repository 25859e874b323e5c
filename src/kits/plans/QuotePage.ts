import { type MemberCard, writeEmail } from '../../core/members'
import type { PlanCard } from '../../core/records'
import { Purchase } from '../../core/sale'
import { isSameName } from '../../core/words'
import type { Refusal } from '../../ui/ui'
import { SavingPage } from '../proposal/SavingPage'
import { isSameOffer } from './cards'
import { type Contact, contactRefusal, tidyContact } from './contact'
import type { BuyingDefinition } from './definition'
import { goOnWith } from './purchase'
import { sendQuote } from './sharing'

/** Holds the chosen premium, and the customer whom it is for: who can be sent the quote or the whole proposal. */
export abstract class QuotePage<Params extends object> extends SavingPage<Params> {
  readonly kind = 'quote'
  abstract override readonly definition: BuyingDefinition

  membersInsured: MemberCard[] = []
  /** Every premium of the members as they are insured now. */
  cards: PlanCard[] = []
  /** The chosen premium. */
  insuranceDetailsToSend?: PlanCard
  contact: Contact = { name: '', email: '', mobile: '' }
  /** Typed into a popup that was closed. */
  private unchecked?: Contact
  buyPopup = false
  /** The popup was opened to send the quote, not to buy. */
  sharing = false
  /** Who has been sent the chosen premium. */
  sentTo?: Contact
  /** Hidden while true. */
  SIPopup = true

  selectSumInsured(card: PlanCard) {
    this.dropChoice()
    // After a return the chosen card comes from the session, and takes its place among the others.
    const alike = this.cards.filter(other => isSameOffer(other, card))
    const place = this.cards.indexOf(alike.find(({ UID }) => UID === card.UID) ?? alike[0])
    if (place >= 0) this.cards[place] = card
    this.insuranceDetailsToSend = Object.assign(card, { selected: false, clickColorChange: true })
  }

  protected dropChoice() {
    const card = this.insuranceDetailsToSend
    if (card) Object.assign(card, { selected: true, clickColorChange: false })
    this.insuranceDetailsToSend = undefined
    this.sentTo = undefined
  }

  /** Asks who buys the chosen premium, or who is to have the quote. */
  buyPopUpOpen({ sharing = false } = {}) {
    const { insuranceDetailsToSend: card, definition, app } = this
    if (!card) {
      return app.service.showToast(
        this.cards.length ? 'Please choose a premium.' : 'There is no premium yet.',
      )
    }
    this.SIPopup = !!definition.sellsInstalments || card.Installment.toUpperCase() === 'FULL'
    if (!this.SIPopup) return
    this.contact = this.unchecked ?? {
      name: app.session.get('propName') ?? '',
      email: app.session.get('email') ?? '',
      mobile: app.session.get('mobile') ?? '',
    }
    this.sentTo = undefined
    this.sharing = sharing
    this.buyPopup = true
  }

  /** Nothing is stored: the next time the popup shows what was accepted last. */
  closeModalPop() {
    if (this.definition.reopensAsTyped) this.unchecked = this.contact
    this.buyPopup = false
  }

  /** Nothing is saved before a premium is chosen. */
  protected get lists() {
    return { members: this.sale.purchase.members, card: this.insuranceDetailsToSend as PlanCard }
  }

  /** All who buy or are insured, the proposer first. */
  protected get persons() {
    return this.membersInsured
  }

  /** Begins the purchase of whom the popup names, or goes on with it. */
  protected startPurchase() {
    const { sale, contact } = this
    if (!isSameName(sale.purchase.buyer, contact.name)) sale.purchase = new Purchase()
    goOnWith(sale.purchase, this.persons)
    this.nameBuyer(contact)
  }

  protected override proposalValues() {
    return { contact: this.contact }
  }

  /** Sends the chosen premium to the customer; tells whether it was accepted. `quiet`: beside a purchase. */
  async sendEMailSMS(manner: { quiet?: true } = {}): Promise<boolean> {
    const card = this.insuranceDetailsToSend
    if (!card || !(manner.quiet || this.acceptContact())) return false
    const { contact } = this
    const answer = await this.share(contact, card, manner)
    const isSent = answer?.ReturnCode === '0'
    if (!isSent && (answer || !manner.quiet)) this.refuse(answer)
    // Another premium may have been chosen meanwhile.
    if (isSent && card === this.insuranceDetailsToSend) this.sentTo = { ...contact }
    return isSent
  }

  protected share(contact: Contact, card: PlanCard, manner: { quiet?: true }) {
    return sendQuote(this.app.service, contact, card, manner)
  }

  /** What is wrong with the contact. */
  protected contactRefusal(): Refusal | undefined {
    return contactRefusal(tidyContact(this.contact))
  }

  protected override emailRefusal() {
    return this.contactRefusal()
  }

  protected override async saveEmailData() {
    this.keepContact(tidyContact(this.contact))
    this.startPurchase()
    this.buyPopup = false
    await super.saveEmailData()
  }

  protected acceptContact(): boolean {
    const refusal = this.contactRefusal()
    if (refusal) this.app.service.showToast(refusal)
    else this.keepContact(tidyContact(this.contact))
    return !refusal
  }

  protected keepContact(contact: Contact) {
    const { session } = this.app
    const { name, email, mobile } = contact
    this.contact = contact
    this.unchecked = undefined
    session.set('propName', name)
    session.set('email', email)
    session.set('mobile', mobile)
  }

  /** The buyer as typed, as registered, or as corrected on the proposer page. */
  protected nameBuyer(contact: Contact) {
    this.sale.purchase.buyer = contact.name
    this.nameProposer(contact)
  }

  /** Writes the contact into the proposer's card. */
  protected nameProposer({ name: proposerName, email, mobile }: Contact) {
    const [proposer] = this.sale.purchase.members
    Object.assign(proposer, { proposerName, mobile })
    writeEmail(proposer, email)
  }
}
