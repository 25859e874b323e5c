import { NO_ANSWER } from '../../core/answer'
import { now } from '../../core/clock'
import { isInsured, type MemberCard } from '../../core/members'
import type { Proposal } from '../proposal/definition'
import { findNominees, writeNominee } from '../proposal/nominee'
import { AgreedPrice } from './AgreedPrice'
import { completeCards, writeGenders } from './cards'
import type { ProposerParams } from './definition'
import { ProposerForm } from './ProposerForm'

/**
 * Saves the details of the proposer and the insured persons. `Saved` is what the dashboard hands over with a saved
 * proposal, beside or in place of the usual parameters.
 */
export abstract class ProposerPage<Saved extends object = object> extends ProposerForm<
  ProposerParams & Partial<Saved>
> {
  static override view = () => import('./ProposerView.vue')

  protected readonly price = new AgreedPrice(this.app, this.sale, answer => this.refuse(answer))

  private get isResumed() {
    return String(this.params.fromDashboardListing) === 'true'
  }

  /** The genders, beside "M", that a proposer can have when the page opens. The registry may know another one. */
  protected get openingGenders() {
    return ['F', ...(this.definition.genders ?? ['T'])]
  }

  /** The usual parameters, made of what the dashboard hands over with a saved proposal. */
  protected resume(handedOver: ProposerParams & Saved): ProposerParams {
    return handedOver
  }

  override load() {
    const { purchase } = this.sale
    if (this.isResumed && !purchase.isResumed) {
      const saved = this.resume(this.params as ProposerParams & Saved)
      purchase.isResumed = purchase.mayBePaid = true
      this.sale.members = saved.buyPageMemberDetailsResult
      purchase.card = saved.buyPageCardDetailsResult
      purchase.additionalnformationDeclairation = saved.additionalMedicalData ?? ''
    }
    this.photo.restore()
    const [proposer] = this.memberDetails
    if (this.isResumed) this.nameBuyer(proposer)
    const letter = proposer.Gender?.charAt(0).toUpperCase() ?? ''
    proposer.Gender = this.openingGenders.includes(letter) ? letter : 'M'
    if (this.isResumed) findNominees(this.definition.product, this.sale)
    const hasSpouse = this.memberDetails.some(({ code }) => /^SPOU(SE)?$/.test(code))
    proposer.maritalStatus ||= 'Single'
    // "Single" may have been filled in before the spouse was insured.
    const isPreset = this.definition.asksStatus || !isInsured(proposer)
    if (hasSpouse && isPreset && proposer.maritalStatus === 'Single') proposer.maritalStatus = 'Married'
    // Optional fields that are left out are sent as empty texts.
    const { address2 = '', address3 = '', pan = '' } = proposer
    Object.assign(proposer, { address2, address3, pan })
    if (this.definition.asksNationality) proposer.othersNationality ??= ''
  }

  /** In some drafts no card names the customer yet. */
  private nameBuyer(proposer: MemberCard) {
    const { session } = this.app
    proposer.proposerName ||= session.get('propName')
    proposer.proposerEmail ||= proposer.email || session.get('email')
    proposer.mobile ||= session.get('mobile')
  }

  override enter() {
    super.enter()
    const [{ pincode, city }] = this.memberDetails
    if (pincode && !city && !this.homeIsFixed) this.changePinCode()
    else this.lookup.remember(this.memberDetails[0])
    this.keepWhole()
  }

  protected override comeBack() {
    this.activeMemberIndex = 0
  }

  async proceedNomineeDetailsPage() {
    await this.findCity()
    const refusal = this.pincodeRefusal() ?? this.refusal([this.member])
    if (refusal) return this.app.service.showToast(refusal)
    if (!this.ready('token', 'network')) return
    this.getMemberContactDetails()
    const saved = (await this.beforeSave()) && (await this.sendStage1Data())
    if (!saved) return
    if (!saved.pID) return this.showServicePopup(NO_ANSWER)
    const { next, reviewPage } = this.definition
    const skipsNominee = reviewPage && !isInsured(this.memberDetails[0])
    if (skipsNominee && !(await this.saveWithoutNominee())) return
    await this.openNext(skipsNominee ? reviewPage : next)
  }

  override async onSaveAndEmail() {
    await this.findCity()
    await super.onSaveAndEmail()
  }

  /** Waits for a look-up of the pincode that is under way, or repeats one that got no answer before. */
  private async findCity() {
    const { status, settled } = this.lookup
    const { service } = this.app
    if (status === 'looking') await service.whileLoading(settled)
    if (status === 'failed') await service.whileLoading(this.changePinCode())
  }

  /** A proposer who is not insured needs no nominee, and becomes everybody else's. */
  private async saveWithoutNominee(): Promise<boolean> {
    writeNominee(this.definition.product, this.sale)
    return !!(await this.sendStage1Data({ kind: 'nominee' }))
  }

  protected override emailRefusal() {
    return this.refusal([this.member], 'e-mail')
  }

  /** Asks anew for a price that depends on entries of this page. Tells whether the sale can go on. */
  protected async beforeSave(): Promise<boolean> {
    return true
  }

  /**
   * Like `beforeSave`, but for a proposal that is e-mailed. It may be incomplete, so the premium on show will do,
   * unless another one was asked for since.
   */
  protected async beforeEmail(): Promise<boolean> {
    const { asked, purchase } = this.sale
    return asked === purchase.pricedFor || this.beforeSave()
  }

  protected override proposalValues(): Partial<Proposal> {
    return { resumed: this.isResumed && this.definition.resendsNominees }
  }

  protected override async saveEmailData() {
    if (!this.ready('network')) return
    this.getMemberContactDetails()
    if (await this.beforeEmail()) await super.saveEmailData()
  }

  protected getMemberContactDetails() {
    this.keepWhole()
    const { product, writesGenders } = this.definition
    completeCards(product, this.memberDetails, member => this.occupationsOf(member), now())
    if (writesGenders) writeGenders(product, this.memberDetails)
  }

  override onBackClick() {
    this.dropHalf()
    this.getMemberContactDetails()
    super.onBackClick()
  }
}
