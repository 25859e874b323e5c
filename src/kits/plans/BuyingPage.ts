import { removeSalutationCKYC } from '../../core/checks'
import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import type { Refusal } from '../../ui/ui'
import type { Proposal } from '../proposal/definition'
import { ProposalPage } from '../proposal/ProposalPage'
import { isAsPriced } from '../proposal/priced'
import { type Contact, contactRefusal, tidyContact } from './contact'
import type { BuyingDefinition } from './definition'
import { type CkycResult, datesAgree, followKycPage, kycAddress, registryResult } from './kyc'
import { sendQuote } from './sharing'

export interface BuyingParameters {
  /** The insured members, the proposer first. */
  displayMembers: MemberCard[]
  /** A member's details were cleared on the page before. */
  clearMember?: boolean
}

/** Sells a premium: contact, KYC check, first save of the proposal, and the quote to the customer. */
export abstract class BuyingPage<
  Params extends BuyingParameters = BuyingParameters,
> extends ProposalPage<Params> {
  readonly kind = 'quote'
  abstract override readonly definition: BuyingDefinition

  membersInsured: MemberCard[] = []
  /** The chosen premium. */
  insuranceDetailsToSend?: PlanCard
  contact: Contact = { name: '', email: '', mobile: '' }
  buyPopup = false
  /** The popup was opened to send the quote, not to buy. */
  sharing = false
  /** Who has been sent the chosen premium. */
  sentTo?: Contact
  // Each hidden while true.
  SIPopup = true
  ProposalDatePopup = true

  /** The proposer's stored address belongs to an attempt that was given up. */
  protected startsAfresh = false
  /** The proposer page lies over this one. */
  private goneOn = false

  override load() {
    this.membersInsured = this.params.displayMembers
    this.startsAfresh = !!this.params.clearMember
  }

  /** Back from the proposer page: with what was entered there, and ready to go on again. */
  override enter() {
    const { session } = this.app
    const card = session.record<PlanCard>('planCardDetails')
    if (!this.goneOn || !this.returned || !card) return
    this.goneOn = false
    this.membersInsured = session.record('ProposerDetails') ?? this.membersInsured
    if (!isAsPriced(card, this.membersInsured)) return this.dateChanged()
    this.selectSumInsured(card)
    if (!this.definition.staysClosed) this.buyPopUpOpen()
  }

  /** The premiums were worked out for another date of birth than the proposer page has now. */
  protected dateChanged() {
    this.app.service.showToast('A date of birth has changed, and the premiums with it.')
    this.loadDisplayMemberData()
  }

  /** Prices the members anew. */
  abstract loadDisplayMemberData(): unknown

  override onBackClick() {
    this.app.nav.pop()
  }

  /** True while no notice says that the quote was sent. */
  get successLabel() {
    return !this.sentTo
  }

  private get returned() {
    return this.app.session.get('isViewPopped') === 'true'
  }

  selectSumInsured(card: PlanCard) {
    this.dropChoice()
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
    if (!card) return
    this.SIPopup = !!definition.sellsInstalments || card.Installment.toUpperCase() === 'FULL'
    if (!this.SIPopup) return
    const [{ proposerName, proposerEmail, mobile }] = this.membersInsured
    this.contact = {
      name: proposerName || app.session.get('propName') || '',
      email: proposerEmail || app.session.get('email') || '',
      mobile: mobile || app.session.get('mobile') || '',
    }
    this.sentTo = undefined
    this.sharing = sharing
    this.buyPopup = true
  }

  closeModalPop() {
    this.buyPopup = false
  }

  async proceedMemberDetailsPage() {
    const { insuranceDetailsToSend: card } = this
    if (!this.buyPopup || !card || !this.ready('network') || !this.acceptContact()) return
    this.buyPopup = false
    if (await this.isKnown(card)) await this.encryptIncompleteData()
  }

  /** Whether the registry knows the proposer. The user has been told where it does not. */
  private async isKnown(card: PlanCard): Promise<boolean> {
    if (this.definition.kyc === 'none') return true
    const { session } = this.app
    const wasChecked =
      card.ReferenceNo && session.get('CKYC') && session.get('ReferenceNo') === card.ReferenceNo
    return (wasChecked || (await this.CommonCKyc(card))) && this.getCYCDetails(card)
  }

  /** The registry's web page. How it ends proves nothing yet: the result comes from the back end. */
  private async CommonCKyc({ ReferenceNo }: PlanCard): Promise<boolean> {
    const { app } = this
    const address = kycAddress(app, { proposal_id: ReferenceNo, pan: '', dob: '' })
    const isVerified = (await followKycPage(app, address)) === 'verified'
    app.service.showToast(isVerified ? 'CKYC Verification Successful.' : 'Verification Not Successful.')
    if (isVerified) app.session.set('CKYC', 'true')
    return isVerified
  }

  private async getCYCDetails({ ReferenceNo }: PlanCard): Promise<boolean> {
    const answer = await registryResult(this.app, ReferenceNo, this.definition.kyc)
    if (answer?.ReturnCode !== '0') {
      this.refuse(answer)
      return false
    }
    const { api_result } = answer.Data
    const [{ age, code }] = this.membersInsured
    this.ProposalDatePopup = datesAgree(api_result, age, code === 'SELF')
    if (this.ProposalDatePopup) this.takeRegistered(api_result)
    return this.ProposalDatePopup
  }

  /** The registry's name replaces the typed one. Without a number, the reference identifies the customer. */
  protected takeRegistered({ ckyc_number, registered_name, gender }: CkycResult) {
    const { session } = this.app
    const [proposer] = this.membersInsured
    session.set('ckyc_number', ckyc_number ?? '')
    if (!ckyc_number) session.set('ReferenceNo', this.insuranceDetailsToSend?.ReferenceNo ?? '')
    if (this.definition.kyc !== 'plain') proposer.Gender = gender || proposer.Gender || 'M'
    this.keepContact({
      ...this.contact,
      name: removeSalutationCKYC(registered_name ?? '') || this.contact.name,
    })
  }

  private async encryptIncompleteData() {
    if (!(await this.sendStage1Data())) return
    const clearProposerDetails = this.startsAfresh && !this.returned
    if (clearProposerDetails) {
      const blank = { address: '', pincode: '', occupationCode: '', state: '', city: '', occupation: '' }
      Object.assign(this.membersInsured[0], blank)
      this.startsAfresh = false
    }
    this.goneOn = !!(await this.goOn({
      buyPageMemberDetailsResult: this.membersInsured,
      buyPageCardDetailsResult: this.insuranceDetailsToSend,
      clearProposerDetails,
    }))
  }

  /** The quote is on its way to the customer while the next page opens. Gives that page. */
  protected goOn(params: object): Promise<unknown> {
    this.sendEMailSMS({ quiet: true })
    return this.openNext(this.definition.next, params)
  }

  protected override proposalValues(): Partial<Proposal> {
    return { members: this.membersInsured, card: this.insuranceDetailsToSend }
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
    this.buyPopup = false
    await super.saveEmailData()
  }

  private acceptContact(): boolean {
    const refusal = this.contactRefusal()
    if (refusal) this.app.service.showToast(refusal)
    else this.keepContact(tidyContact(this.contact))
    return !refusal
  }

  protected keepContact(contact: Contact) {
    const { session } = this.app
    const { name: proposerName, email: proposerEmail, mobile } = contact
    this.contact = contact
    Object.assign(this.membersInsured[0], { proposerName, proposerEmail, mobile })
    session.set('propName', proposerName)
    session.set('email', proposerEmail)
    session.set('mobile', mobile)
  }
}
