import { NO_ANSWER } from '../../core/answer'
import { removeSalutationCKYC } from '../../core/checks'
import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import type { Proposal } from '../proposal/definition'
import { ProposalPage } from '../proposal/ProposalPage'
import { isAsPriced } from '../proposal/priced'
import { type Contact, contactRefusal, tidyContact } from './contact'
import type { BuyingDefinition } from './definition'
import { type CkycResult, datesAgree, followKycPage, kycAddress } from './kyc'
import { sendQuote } from './sharing'

export interface BuyingParameters {
  /** The insured members, the proposer first. */
  displayMembers: MemberCard[]
  /** A member's details were cleared on the page before. */
  clearMember?: boolean
}

/** Sells a premium: contact, KYC check, first save of the proposal, and the quote to the customer. */
export abstract class BuyingPage extends ProposalPage<BuyingParameters> {
  readonly kind = 'quote'
  abstract override readonly definition: BuyingDefinition

  membersInsured: MemberCard[] = []
  /** The chosen premium. */
  insuranceDetailsToSend?: PlanCard
  contact: Contact = { name: '', email: '', mobile: '' }
  buyPopup = false
  /** The popup was opened to send the quote, not to buy. */
  sharing = false
  // Each hidden while true.
  SIPopup = true
  ProposalDatePopup = true
  successLabel = true

  /** The proposer's stored address belongs to an attempt that was given up. */
  private startsAfresh = false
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
    if (isAsPriced(card, this.membersInsured)) {
      this.selectSumInsured(card)
      this.buyPopUpOpen()
    } else {
      this.app.service.showToast('A date of birth has changed. Please choose a premium again.')
      this.loadDisplayMemberData()
    }
  }

  /** Prices the members anew. */
  abstract loadDisplayMemberData(): unknown

  override onBackClick() {
    this.app.nav.pop()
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
  }

  /** Asks who buys the chosen premium, or who is to have the quote. */
  buyPopUpOpen({ sharing = false } = {}) {
    if (!this.insuranceDetailsToSend) return
    // Instalments are shown to compare: only a premium that is paid at once can be bought here.
    this.SIPopup = this.insuranceDetailsToSend.Installment.toUpperCase() === 'FULL'
    if (!this.SIPopup) return
    const { session } = this.app
    const [{ proposerName, proposerEmail, mobile }] = this.membersInsured
    this.contact = {
      name: proposerName || session.get('propName') || '',
      email: proposerEmail || session.get('email') || '',
      mobile: mobile || session.get('mobile') || '',
    }
    this.successLabel = true
    this.sharing = sharing
    this.buyPopup = true
  }

  closeModalPop() {
    this.buyPopup = false
    if (this.sharing) return
    this.startsAfresh = true
    this.loadDisplayMemberData()
  }

  async proceedMemberDetailsPage() {
    const { insuranceDetailsToSend: card, app } = this
    if (!this.buyPopup || !card || !this.ready('network') || !this.acceptContact()) return
    this.buyPopup = false
    const isChecked = app.session.get('CKYC') && app.session.get('ReferenceNo') === card.ReferenceNo
    if ((isChecked && card.ReferenceNo) || (await this.CommonCKyc(card))) await this.getCYCDetails(card)
  }

  /** The registry's web page. How it ends proves nothing yet: the result comes from the back end. */
  private async CommonCKyc({ ReferenceNo }: PlanCard): Promise<boolean> {
    const { app } = this
    const isVerified = (await followKycPage(app, kycAddress(app, ReferenceNo))) === 'verified'
    app.service.showToast(isVerified ? 'CKYC Verification Successful.' : 'Verification Not Successful.')
    if (isVerified) app.session.set('CKYC', 'true')
    return isVerified
  }

  private async getCYCDetails({ ReferenceNo }: PlanCard) {
    const answer = await this.app.service.ask<{ api_result?: CkycResult }>(
      'CKYC.svc/GetCKYCEncDetails',
      { proposal_id: ReferenceNo },
      { answerIsCipher: true },
    )
    if (answer && answer.ReturnCode !== '0') return this.refuse(answer)
    const result = answer?.Data?.api_result
    if (!result) return this.showServicePopup(NO_ANSWER)
    const [{ age, code }] = this.membersInsured
    this.ProposalDatePopup = datesAgree(result, age, code === 'SELF')
    if (!this.ProposalDatePopup) return
    this.takeRegistered(result, ReferenceNo)
    await this.encryptIncompleteData()
  }

  /** The registry's name replaces the typed one. Without a number, the reference identifies the customer. */
  private takeRegistered({ ckyc_number, registered_name, gender }: CkycResult, reference: string) {
    const { session } = this.app
    const [proposer] = this.membersInsured
    session.set('ckyc_number', ckyc_number ?? '')
    if (!ckyc_number) session.set('ReferenceNo', reference)
    proposer.Gender = gender || proposer.Gender || 'M'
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
    this.sendEMailSMS({ quiet: true })
    const next = await this.openNext(this.definition.next, {
      buyPageMemberDetailsResult: this.membersInsured,
      buyPageCardDetailsResult: this.insuranceDetailsToSend,
      clearProposerDetails,
    })
    this.goneOn = !!next
  }

  protected override proposalValues(): Partial<Proposal> {
    return { members: this.membersInsured, card: this.insuranceDetailsToSend }
  }

  async sendEMailSMS(manner: { quiet?: true } = {}) {
    const card = this.insuranceDetailsToSend
    if (!card || !this.acceptContact()) return
    const answer = await sendQuote(this.app.service, this.contact, card, manner)
    if (answer?.ReturnCode === '0') this.successLabel = false
    else if (answer || !manner.quiet) this.refuse(answer)
  }

  protected override emailRefusal() {
    return contactRefusal(tidyContact(this.contact))
  }

  protected override async saveEmailData() {
    this.keepContact(tidyContact(this.contact))
    this.buyPopup = false
    await super.saveEmailData()
  }

  private acceptContact(): boolean {
    const contact = tidyContact(this.contact)
    const refusal = contactRefusal(contact)
    if (refusal) this.app.service.showToast(refusal)
    else this.keepContact(contact)
    return !refusal
  }

  private keepContact(contact: Contact) {
    const { session } = this.app
    const { name: proposerName, email: proposerEmail, mobile } = contact
    this.contact = contact
    Object.assign(this.membersInsured[0], { proposerName, proposerEmail, mobile })
    session.set('propName', proposerName)
    session.set('email', proposerEmail)
    session.set('mobile', mobile)
  }
}
