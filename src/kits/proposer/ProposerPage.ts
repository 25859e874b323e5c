import { rupees } from '../../core/amounts'
import { NO_ANSWER } from '../../core/answer'
import { now } from '../../core/clock'
import type { AppData } from '../../core/master-data'
import { isInsured, type MemberCard } from '../../core/members'
import { pickDate } from '../../core/pick-date'
import type { PlanCard } from '../../core/records'
import type { DateLimits } from '../../phone/phone'
import type { Refusal } from '../../ui/ui'
import type { PlanDefinition } from '../plans/definition'
import { pricedAgain } from '../plans/price-again'
import type { Proposal } from '../proposal/definition'
import { forgetNominee } from '../proposal/nominee'
import { ProposalPage } from '../proposal/ProposalPage'
import { isAsPriced } from '../proposal/priced'
import { completeCards, type Occupations, writeGenders } from './cards'
import { firstRefusal, isBirthDate, isPartialAbha, type Purpose, usualChecks } from './checks'
import type { ProposerDefinition, ProposerParams } from './definition'
import { openHealthAccountPage } from './health-account'
import { PincodeLookup } from './PincodeLookup'
import { ProposerPhoto } from './ProposerPhoto'

/** Above this premium the proposer's PAN is needed. */
const HIGHEST_WITHOUT_PAN = 100000

/**
 * The proposer and the other insured persons, a tab for each. Entries go straight into their cards.
 * `Saved` is what the dashboard hands over beside or in place of the usual parameters.
 */
export abstract class ProposerPage<Saved extends object = object> extends ProposalPage<
  ProposerParams & Partial<Saved>
> {
  static override view = () => import('./ProposerView.vue')
  abstract override readonly definition: ProposerDefinition
  readonly kind = 'proposer'

  activeMemberIndex = 0
  readonly photo = new ProposerPhoto(this.app)
  readonly lookup = new PincodeLookup(this.app)

  /** The person on whose tab the page stands. */
  get member() {
    return this.memberDetails[this.activeMemberIndex]
  }
  get panShowHide() {
    return this.definition.pan === 'optional' || this.needsPan
  }
  private get needsPan() {
    const { PremWithServTax } = this.selectedCardArray.CalculatedServiceResp
    return this.definition.pan !== 'optional' && Number(PremWithServTax) > HIGHEST_WITHOUT_PAN
  }
  /** The proposer's pincode, city and state belong to the price. */
  get homeIsFixed() {
    return false
  }
  /** What a person can be by occupation. */
  occupationsOf(_member: MemberCard): Occupations {
    return (this.app.data as AppData).Masters.Occupation
  }

  private get isResumed() {
    return String(this.params.fromDashboardListing) === 'true'
  }

  /** The usual parameters, made of what the dashboard hands over with a saved proposal. */
  protected resume(handedOver: ProposerParams & Saved): ProposerParams {
    return handedOver
  }

  override load() {
    const { app } = this
    if (this.isResumed) app.session.set('isViewPopped', '')
    const params = this.isResumed ? this.resume(this.params as ProposerParams & Saved) : this.params
    if (this.isResumed) app.service.additionalnformationDeclairation = params.additionalMedicalData ?? ''
    if (this.receive(params.buyPageMemberDetailsResult, params.buyPageCardDetailsResult)) this.photo.restore()
    else this.photo.forget()
    const [proposer, ...others] = this.memberDetails
    proposer.Gender = { F: 'F', Female: 'F', T: 'T' }[proposer.Gender ?? ''] ?? 'M'
    proposer.maritalStatus ||= 'Single'
    if (!params.clearProposerDetails) return
    for (const member of others) {
      Object.assign(member, { proposerName: '', occupationCode: '', occupation: '', AbhaNo: '' })
    }
  }

  override enter() {
    if (this.receive(this.memberDetails, this.selectedCardArray)) this.activeMemberIndex = 0
    const [{ pincode, city }] = this.memberDetails
    if (pincode && !city && !this.homeIsFixed) this.changePinCode()
  }

  /** Opens a tab, once everybody before it is complete. */
  segmentClick(index: number) {
    const refusal = this.refusal(this.memberDetails.slice(0, index))
    if (refusal) return this.app.service.showToast(refusal)
    this.activeMemberIndex = index
  }

  continueButtonClick() {
    this.segmentClick(this.activeMemberIndex + 1)
  }

  async changePinCode() {
    const quiet = this.definition.waitsForCity ? undefined : true
    const refusal = await this.lookup.stateCityService(this.memberDetails[0], quiet)
    if (refusal) this.refuse(refusal)
  }

  onSelectNationality() {
    this.member.othersNationality = ''
  }

  /** At each key in the date field. */
  onDateChange() {
    const { age } = this.member
    if (age.length < 10) return
    this.app.phone.keyboard.hide()
    if (!isBirthDate(age, now())) {
      this.app.service.showToast({ toast: 'Please enter valid DOB.', field: 'age' })
    }
  }

  /** Where the calendar begins and ends. */
  protected get dateLimits(): DateLimits {
    return { earliest: new Date(1900, 1, 1), latest: now() }
  }

  async DatePick() {
    const { member, app, dateLimits } = this
    member.age = (await pickDate(app.phone, member.age, dateLimits)) ?? member.age
  }

  abhaClick() {
    if (this.member.abhaAgree === 'N') this.member.AbhaNo = ''
  }

  checkValidAbhaNumber() {
    if (isPartialAbha(this.member)) this.app.service.showToast('Please enter valid Abha Number')
  }

  CreateAbha() {
    return openHealthAccountPage(this.app)
  }

  async proceedNomineeDetailsPage() {
    await this.findCity()
    const refusal = this.refusal([this.member]) ?? this.pincodeRefusal()
    if (refusal) return this.app.service.showToast(refusal)
    if (!this.ready('token', 'network')) return
    this.getMemberContactDetails()
    const saved = (await this.beforeSave()) && (await this.sendStage1Data())
    if (!saved) return
    if (!saved.pID) return this.showServicePopup(NO_ANSWER)
    const { session } = this.app
    const { next, reviewPage } = this.definition
    session.set('policyID', saved.pID)
    const skipsNominee = reviewPage && !isInsured(this.memberDetails[0])
    if (skipsNominee && !(await this.saveWithoutNominee())) return
    await this.openNext(skipsNominee ? reviewPage : next, {
      ProposerDetails: this.memberDetails,
      planCardDetails: this.selectedCardArray,
      // A nominee entered since then stays.
      clearNomineeDetails: !!this.params.clearProposerDetails && session.get('isViewPopped') !== 'true',
    })
  }

  override async onSaveAndEmail() {
    await this.findCity()
    await super.onSaveAndEmail()
  }

  /** Waits for a look-up under way. One that got no answer is tried again with the next tap. */
  private async findCity() {
    const { status, settled } = this.lookup
    const { service } = this.app
    if (status === 'looking') await service.whileLoading(settled)
    if (status === 'failed') await service.whileLoading(this.changePinCode())
  }

  /** Who is not insured needs no nominee, and is everybody else's. */
  private async saveWithoutNominee(): Promise<boolean> {
    forgetNominee(this.definition.product, this.memberDetails)
    return !!(await this.sendStage1Data({ kind: 'nominee' }))
  }

  protected override emailRefusal() {
    return this.refusal([this.member], 'e-mail') ?? this.pincodeRefusal()
  }

  /** Before each save: a price that depends on what was entered here is asked for anew. Tells whether to go on. */
  protected async beforeSave(): Promise<boolean> {
    return true
  }

  /** Works the chosen premium out anew. Another one holds only once the customer agrees. */
  protected async priceAgain(plans: PlanDefinition): Promise<boolean> {
    const { answer, card } = await pricedAgain(this.app, plans, this.memberDetails, this.selectedCardArray)
    if (card) return this.agreeTo(card)
    this.refuse(answer?.ReturnCode === '0' ? undefined : answer)
    return false
  }

  protected async agreeTo(card: PlanCard): Promise<boolean> {
    const [before, after] = [this.selectedCardArray, card].map(({ CalculatedServiceResp }) =>
      Number(CalculatedServiceResp.PremWithServTax),
    )
    const isAgreed =
      before === after ||
      (await this.app.ui.confirm({
        title: 'The premium has changed',
        message: `It is ${rupees(after)} now, no longer ${rupees(before)}. Does the customer agree?`,
        cancel: 'No',
        ok: 'Yes, go on',
      }))
    if (!isAgreed) return false
    this.selectedCardArray = card
    this.app.session.set('KeralaCESS', String(Number(card.CalculatedServiceResp.KeralaCess) > 0))
    return true
  }

  protected override proposalValues(): Partial<Proposal> {
    return { resumed: this.isResumed && this.definition.resendsNominees }
  }

  protected override async saveEmailData() {
    if (!this.ready('network')) return
    this.getMemberContactDetails()
    if (await this.beforeSave()) await super.saveEmailData()
  }

  /** Why these persons cannot be saved yet, with the field to blame in front. */
  private refusal(persons: MemberCard[], purpose?: Purpose): Refusal | undefined {
    for (const person of persons) {
      const refusal = firstRefusal(this.checksOf(person, purpose), person)
      if (!refusal) continue
      this.activeMemberIndex = this.memberDetails.indexOf(person)
      return refusal
    }
    return undefined
  }

  private checksOf(person: MemberCard, purpose: Purpose) {
    const { definition, memberDetails, selectedCardArray } = this
    const { asksNationality, healthAccount, ownerOnly, dependantsOnly, checks } = definition
    const usual = usualChecks(
      person,
      {
        members: memberDetails,
        showsPan: this.panShowHide,
        needsPan: this.needsPan,
        asksNationality: !!asksNationality,
        healthAccount,
        ownerOnly,
        dependantsOnly: !!dependantsOnly?.(selectedCardArray),
        isAsPriced: card => isAsPriced(selectedCardArray, memberDetails, card),
        now: now(),
      },
      purpose,
    )
    return checks?.(usual, { title: person.title, purpose }) ?? usual
  }

  private pincodeRefusal(): Refusal | undefined {
    if (this.lookup.status === 'known') return undefined
    this.activeMemberIndex = 0
    return { toast: 'Please enter pincode again', field: 'pincode' }
  }

  private getMemberContactDetails() {
    const { product, writesGenders } = this.definition
    completeCards(product, this.memberDetails, member => this.occupationsOf(member), now())
    if (writesGenders) writeGenders(product, this.memberDetails)
  }

  /** A refused pincode has been emptied: it is entered again on the proposer's tab. */
  override serviceResponseOkButton() {
    super.serviceResponseOkButton()
    if (!this.memberDetails[0].pincode) this.activeMemberIndex = 0
  }

  override onBackClick() {
    this.getMemberContactDetails()
    super.onBackClick()
  }
}
