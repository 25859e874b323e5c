import { NO_ANSWER } from '../../core/answer'
import { now } from '../../core/clock'
import type { AppData } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import { pickDate } from '../../core/pick-date'
import type { PlanCard } from '../../core/records'
import type { Refusal } from '../../ui/ui'
import type { ProposalDefinition } from '../proposal/definition'
import { ProposalPage } from '../proposal/ProposalPage'
import { isAsPriced } from '../proposal/priced'
import { completeCards } from './cards'
import { isBirthDate, isPartialAbha, personRefusal } from './checks'
import { openHealthAccountPage } from './health-account'
import { PincodeLookup } from './PincodeLookup'
import { ProposerPhoto } from './ProposerPhoto'

export interface ProposerDefinition extends ProposalDefinition {
  /** Whether a plan insures children and parents only while they depend on the proposer. */
  dependantsOnly(card: PlanCard): boolean
  asksNationality?: true
  /** The app waits while a pincode is looked up. */
  waitsForCity?: true
  next: string
}

interface ProposerParams {
  /** The insured persons, the proposer first. */
  buyPageMemberDetailsResult: MemberCard[]
  buyPageCardDetailsResult: PlanCard
  /** What was entered for the others belongs to a plan that was given up. */
  clearProposerDetails?: boolean
  /** "true" for a saved proposal. */
  fromDashboardListing?: string
  additionalMedicalData?: string
}

/** Above this premium the proposer's PAN is needed. */
const HIGHEST_WITHOUT_PAN = 100000

/** The proposer and the other insured persons, a tab for each. Entries go straight into their cards. */
export abstract class ProposerPage extends ProposalPage<ProposerParams> {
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
    return Number(this.selectedCardArray.CalculatedServiceResp.PremWithServTax) > HIGHEST_WITHOUT_PAN
  }
  get occupationList() {
    return (this.app.data as AppData).Masters.Occupation
  }

  override load() {
    const { params, app } = this
    if (params.fromDashboardListing === 'true') {
      app.session.set('isViewPopped', '')
      app.service.additionalnformationDeclairation = params.additionalMedicalData ?? ''
    }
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
    if (pincode && !city) this.changePinCode()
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
    if (!isBirthDate(age, now())) this.app.service.showToast('Please enter valid DOB.')
  }

  async DatePick() {
    const { member, app } = this
    const limits = { earliest: new Date(1900, 1, 1), latest: now() }
    member.age = (await pickDate(app.phone, member.age, limits)) ?? member.age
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
    const refusal = this.refusal([this.member]) ?? this.pincodeRefusal()
    if (refusal) return this.app.service.showToast(refusal)
    if (!this.ready('token', 'network')) return
    this.getMemberContactDetails()
    const saved = await this.sendStage1Data()
    if (!saved) return
    if (!saved.pID) return this.showServicePopup(NO_ANSWER)
    const { session } = this.app
    session.set('policyID', saved.pID)
    this.openNext(this.definition.next, {
      ProposerDetails: this.memberDetails,
      planCardDetails: this.selectedCardArray,
      // A nominee entered since then stays.
      clearNomineeDetails: !!this.params.clearProposerDetails && session.get('isViewPopped') !== 'true',
    })
  }

  protected override emailRefusal() {
    return this.refusal([this.member], 'e-mail') ?? this.pincodeRefusal()
  }

  protected override async saveEmailData() {
    if (!this.ready('network')) return
    this.getMemberContactDetails()
    await super.saveEmailData()
  }

  /** Why these persons cannot be saved yet, with the field to blame in front. */
  private refusal(persons: MemberCard[], purpose?: 'e-mail'): Refusal | undefined {
    const surroundings = {
      members: this.memberDetails,
      showsPan: this.panShowHide,
      showsNationality: !!this.definition.asksNationality,
      dependantsOnly: this.definition.dependantsOnly(this.selectedCardArray),
      isAsPriced: (card: MemberCard) => isAsPriced(this.selectedCardArray, this.memberDetails, card),
      now: now(),
    }
    for (const person of persons) {
      const refusal = personRefusal(person, surroundings, purpose)
      if (!refusal) continue
      this.activeMemberIndex = this.memberDetails.indexOf(person)
      return refusal
    }
    return undefined
  }

  private pincodeRefusal(): Refusal | undefined {
    if (this.lookup.status === 'known') return undefined
    this.activeMemberIndex = 0
    return { toast: 'Please enter pincode again', field: 'pincode' }
  }

  private getMemberContactDetails() {
    completeCards(this.definition.product, this.memberDetails, this.occupationList, now())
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
