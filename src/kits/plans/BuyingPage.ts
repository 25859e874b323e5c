import { removeSalutationCKYC } from '../../core/checks'
import { isInsured, type MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import { isAsPriced } from '../proposal/priced'
import { type CkycResult, datesAgree, followKycPage, kycAddress, registryResult } from './kyc'
import { takeCorrections } from './purchase'
import { QuotePage } from './QuotePage'

export interface BuyingParameters {
  /** The insured members, the proposer first. */
  displayMembers: MemberCard[]
}

/** Sells the chosen premium: KYC check and first save of the proposal. */
export abstract class BuyingPage<
  Params extends BuyingParameters = BuyingParameters,
> extends QuotePage<Params> {
  /** Hidden while true. */
  ProposalDatePopup = true

  /** The agent has been on the proposer page, and came back for another premium. */
  protected hasReturned = false

  override load() {
    this.membersInsured = this.params.displayMembers
  }

  /** With what was entered on the proposer page, and ready to go on again. */
  protected override comeBack() {
    const { purchase } = this.sale
    const [{ proposerName: name = '', proposerEmail: email = '', mobile = '' }] = purchase.members
    this.hasReturned = true
    takeCorrections(this.membersInsured, purchase)
    this.keepContact({ name, email, mobile })
    purchase.buyer = name
    if (!isAsPriced(purchase.card, this.membersInsured)) return this.dateChanged()
    this.selectSumInsured(purchase.card)
    if (!this.definition.staysClosed) this.buyPopUpOpen()
  }

  /** The premiums were worked out for another date of birth than the proposer page has now. */
  protected dateChanged() {
    this.app.service.showToast('A date of birth has changed, and the premiums with it.')
    this.loadDisplayMemberData()
  }

  /** Prices the members anew. */
  abstract loadDisplayMemberData(): unknown

  async proceedMemberDetailsPage() {
    const { insuranceDetailsToSend: card } = this
    if (!this.buyPopup || !card || !this.ready('network') || !this.acceptContact()) return
    this.buyPopup = false
    this.startPurchase()
    if (await this.isKnown(card)) await this.encryptIncompleteData()
  }

  /** Whether the registry knows the proposer. The user has been told where it does not. */
  private async isKnown(card: PlanCard): Promise<boolean> {
    if (this.definition.kyc === 'none') return true
    return (this.wasChecked(card) || (await this.CommonCKyc(card))) && this.getCYCDetails(card)
  }

  /** Whether the registry's web page need not open for this buyer and this quotation again. */
  protected wasChecked({ ReferenceNo }: PlanCard): boolean {
    return !!ReferenceNo && this.app.session.get('ReferenceNo') === ReferenceNo
  }

  /** The registry's web page. How it ends proves nothing yet: the result comes from the back end. */
  private async CommonCKyc({ ReferenceNo }: PlanCard): Promise<boolean> {
    const { app } = this
    const address = kycAddress(app, { proposal_id: ReferenceNo, pan: '', dob: '' })
    const isVerified = (await followKycPage(app, address)) === 'verified'
    app.service.showToast(isVerified ? 'CKYC Verification Successful.' : 'Verification Not Successful.')
    return isVerified
  }

  private async getCYCDetails({ ReferenceNo }: PlanCard): Promise<boolean> {
    const answer = await registryResult(this.app, ReferenceNo, this.definition.kyc)
    if (answer?.ReturnCode !== '0') {
      this.refuse(answer)
      return false
    }
    const { api_result } = answer.Data
    const [proposer] = this.sale.purchase.quoted
    // Who is not insured, or was asked for no date of birth, has none to compare.
    const quotedDob = isInsured(proposer) && proposer.age
    this.ProposalDatePopup = !quotedDob || datesAgree(api_result, quotedDob, proposer.code === 'SELF')
    if (this.ProposalDatePopup) this.takeRegistered(api_result)
    return this.ProposalDatePopup
  }

  /** The registry's name replaces the typed one. Without a number, the reference identifies the customer. */
  protected takeRegistered({ ckyc_number, registered_name, gender }: CkycResult) {
    const { contact, definition } = this
    const { session } = this.app
    const [proposer] = this.sale.purchase.members
    session.set('ckyc_number', ckyc_number ?? '')
    if (!ckyc_number) session.set('ReferenceNo', this.insuranceDetailsToSend?.ReferenceNo ?? '')
    if (definition.kyc !== 'plain') proposer.Gender = gender || proposer.Gender || 'M'
    const registered = { ...contact, name: removeSalutationCKYC(registered_name ?? '') || contact.name }
    if (definition.keepsTypedName) return this.nameProposer(registered)
    this.keepContact(registered)
    this.nameBuyer(registered)
  }

  private async encryptIncompleteData() {
    if (!(await this.sendStage1Data())) return
    this.sale.purchase.card = this.insuranceDetailsToSend as PlanCard
    await this.goOn()
  }

  /** The quote is on its way to the customer while the next page opens. */
  protected async goOn() {
    this.sendEMailSMS({ quiet: true })
    await this.openNext(this.definition.next)
  }
}
