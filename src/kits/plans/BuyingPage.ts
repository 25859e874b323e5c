import { reasonOf } from '../../core/answer'
import { removeSalutationCKYC } from '../../core/checks'
import { writeEmail } from '../../core/members'
import type { PlanCard } from '../../core/records'
import { isSameName } from '../../core/words'
import type { Refusal } from '../../ui/ui'
import { type Contact, contactRefusal, tidyContact } from '../proposal/contact'
import { startAgain } from '../quoting/buyer'
import { BuyerForm } from './BuyerForm'
import { type CkycResult, customerIds } from './kyc'
import { PremiumsPage } from './PremiumsPage'
import { RegistryCheck } from './RegistryCheck'
import { sendQuote } from './sharing'

/** Sells a premium to the person who is named in the form and known to the KYC registry. */
export abstract class BuyingPage<Params extends object = object> extends PremiumsPage<Params> {
  readonly buyer = new BuyerForm(this.app)
  readonly registry = new RegistryCheck(this.app, answer => this.refuse(answer))
  /** The notice that instalments cannot be bought: hidden while true. */
  SIPopup = true

  /** Takes over the contact from the proposer page, and chooses the premium again, so that the sale can go on. */
  protected override comeBack() {
    const { sale, buyer } = this
    const { purchase } = sale
    const [{ proposerName: name = '', proposerEmail: email = '', mobile = '' }] = sale.members
    buyer.keep({ name, email, mobile })
    purchase.buyer = name
    if (this.isCurrent) this.chooseAgain(purchase.premium)
  }

  protected override chooseAgain(card: PlanCard) {
    super.chooseAgain(card)
    if (!this.definition.staysClosed) this.buyPopUpOpen()
  }

  protected override dropChoice() {
    super.dropChoice()
    this.buyer.sentTo = undefined
  }

  /** Whether there is anything to choose. */
  protected get isPriced() {
    return this.cards.length > 0
  }

  /** Asks who buys the chosen premium, or who is to have the quote. */
  buyPopUpOpen({ sharing = false } = {}) {
    const { insuranceDetailsToSend: card, definition, app } = this
    if (!card) {
      return app.service.showToast(this.isPriced ? 'Please choose a premium.' : 'There is no premium yet.')
    }
    const canBeBought = !!definition.sellsInstalments || card.Installment.toUpperCase() === 'FULL'
    this.SIPopup = canBeBought
    if (canBeBought) this.buyer.show(sharing)
  }

  /** Drops what was typed, unless the product keeps it for the next time. */
  closeModalPop() {
    this.buyer.close(this.definition.reopensAsTyped)
  }

  /** What is wrong with the contact. */
  protected contactRefusal(): Refusal | undefined {
    return contactRefusal(tidyContact(this.buyer.contact))
  }

  /** Whether the quote goes to somebody other than the buyer: then the purchase under way stays as it is. */
  private get isCopy() {
    const { buyer, sale } = this
    const { card, buyer: name } = sale.purchase
    return buyer.sharing && !!card && !isSameName(name, buyer.contact.name)
  }

  private acceptContact(): boolean {
    const { buyer, app, isCopy } = this
    const refusal = this.contactRefusal()
    const contact = tidyContact(buyer.contact)
    if (refusal) app.service.showToast(refusal)
    else if (isCopy) buyer.contact = contact
    else buyer.keep(contact)
    return !refusal
  }

  /** Begins the purchase of the person in the form, or goes on with it. */
  protected startPurchase() {
    const { sale, buyer, definition } = this
    if (!isSameName(sale.purchase.buyer, buyer.contact.name)) startAgain(sale, definition)
    this.nameBuyer(buyer.contact)
  }

  /**
   * Begins the purchase of the person in the form, and takes its next step. Where the quotation already holds another
   * buyer's proposal, which may still be paid, a new quotation is asked for first.
   */
  private async beginPurchase<Result>(next: () => Promise<Result>): Promise<Result | undefined> {
    const { sale } = this
    const { purchase: before } = sale
    this.startPurchase()
    if (sale.isSaved && sale.purchase !== before) {
      sale.isSaved = false
      if (!(await this.quoteAgain())) return undefined
    }
    return next()
  }

  /** Asks for a new quotation, and chooses the same premium in it. Tells whether there is one. */
  protected async quoteAgain(): Promise<boolean> {
    const same = await this.findAgain(this.insuranceDetailsToSend)
    if (same) this.selectSumInsured(same)
    else {
      // Pages that choose a premium by themselves show its new price. On all others the agent is asked to choose.
      this.buyer.open = false
      this.buyPopUpOpen()
    }
    return !!same
  }

  /** Makes this contact the buyer, and so the proposer. */
  protected nameBuyer(contact: Contact) {
    this.sale.purchase.buyer = contact.name
    this.nameProposer(contact)
  }

  /** Writes the contact into the proposer's card. */
  protected nameProposer({ name: proposerName, email, mobile }: Contact) {
    const [proposer] = this.sale.members
    Object.assign(proposer, { proposerName, mobile })
    writeEmail(proposer, email)
  }

  protected override proposalValues() {
    return { contact: this.isCopy ? undefined : this.buyer.contact }
  }

  protected override emailRefusal(): string | Refusal | undefined {
    return this.insuranceDetailsToSend ? this.contactRefusal() : 'Please choose a premium.'
  }

  protected override async saveEmailData() {
    this.buyer.keep(tidyContact(this.buyer.contact))
    this.buyer.open = false
    await this.beginPurchase(() => super.saveEmailData())
  }

  /** Sends the customer the quote. It is saved first, if the dashboard can continue it later. */
  async shareQuote() {
    if (!this.acceptContact()) return
    if (this.definition.product.notResumed || (await this.saveQuote())) await this.sendEMailSMS()
  }

  /** Saves the quote where that is still to be done. Tells whether it is saved. */
  private async saveQuote() {
    const { insuranceDetailsToSend: card, sale } = this
    if (!this.isCopy) return this.beginPurchase(() => this.sendStage1Data())
    // The quotation of the purchase under way is saved already.
    return card?.QuotationID === sale.purchase.premium.QuotationID || this.sendStage1Data()
  }

  /** Sends the chosen premium to the customer; tells whether it was accepted. */
  async sendEMailSMS(): Promise<boolean> {
    const card = this.insuranceDetailsToSend
    if (!card) return false
    const { contact } = this.buyer
    const answer = await this.share(contact, card, {})
    const isSent = answer?.ReturnCode === '0'
    if (!isSent) this.refuse(answer)
    // Another premium may have been chosen meanwhile.
    if (isSent && card === this.insuranceDetailsToSend) this.buyer.sentTo = { ...contact }
    return isSent
  }

  /** `quiet`: without a loading indicator, while the purchase goes on. */
  protected share(contact: Contact, card: PlanCard, manner: { quiet?: true }) {
    return sendQuote(this.app.service, contact, card, manner)
  }

  async proceedMemberDetailsPage() {
    const { buyer } = this
    if (!buyer.open || !this.insuranceDetailsToSend || !this.ready('network') || !this.acceptContact()) return
    buyer.open = false
    await this.beginPurchase(() => this.propose())
  }

  /** Opens the next page, once the registry knows the buyer and the insurer has the quote. */
  private async propose() {
    const { insuranceDetailsToSend: card } = this
    const registered = card && (await this.askRegistry(card))
    if (!registered || !(await this.sendStage1Data())) return
    Object.assign(this.sale.purchase, { card, pricedFor: this.pricedFor, registered, verifiedFor: '' })
    await this.goOn()
  }

  /** What the registry knows of the proposer; undefined once the user was told why the sale cannot go on. */
  private async askRegistry(card: PlanCard): Promise<CkycResult | undefined> {
    const { registry, sale, definition } = this
    const { kyc } = definition.product
    const result = await registry.ask(card, sale.members[0], kyc, this.wasChecked(card))
    if (result && kyc !== 'none') this.takeRegistered(result)
    return result
  }

  /** Whether the registry's web page need not open for this buyer and this quotation again. */
  protected wasChecked({ ReferenceNo }: PlanCard): boolean {
    return !!ReferenceNo && this.app.session.get('ReferenceNo') === ReferenceNo
  }

  /** Takes over what the registry says. What was corrected since gives way only to something new. */
  protected takeRegistered(result: CkycResult) {
    const { app, buyer, definition, sale, insuranceDetailsToSend: card } = this
    const { registered_name, gender } = result
    const [proposer] = sale.members
    const before = sale.purchase.registered
    app.session.setAll(customerIds(result, card?.ReferenceNo ?? '', definition.product))
    if (definition.product.kyc === 'plain') proposer.Gender ||= gender ?? undefined
    else proposer.Gender = (gender !== before.gender && gender) || proposer.Gender || 'M'
    if (registered_name === before.registered_name) return
    const name = removeSalutationCKYC(registered_name ?? '') || buyer.contact.name
    const registered = { ...buyer.contact, name }
    if (definition.keepsTypedName) return this.nameProposer(registered)
    buyer.keep(registered)
    this.nameBuyer(registered)
  }

  /** Opens the next page while the quote is sent to the customer. If that is refused, the agent is told there. */
  protected async goOn() {
    const { app, buyer, sale, definition } = this
    const sending = this.share(buyer.contact, sale.purchase.premium, { quiet: true })
    await this.openNext(definition.next)
    sending.then(answer => {
      if (!answer || answer.ReturnCode === '0') return
      app.service.showToast(`The customer may not have received the quote. ${reasonOf(answer)}`)
    })
  }
}
