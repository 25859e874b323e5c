import { now } from '../../core/clock'
import { getCorrectAge } from '../../core/dates'
import type { AppData } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import { pickDate } from '../../core/pick-date'
import type { PlanCard } from '../../core/records'
import { marriedStatusArray } from '../member-entry/form'
import type { ProposalProduct } from '../proposal/definition'
import { ProposalPage } from '../proposal/ProposalPage'
import { firstFailure, isPartialAbha } from './checks'
import { CreateAbha } from './health-account'
import { PincodeLookup } from './PincodeLookup'
import { ProposerPhoto } from './ProposerPhoto'

export interface ProposerDefinition {
  product: ProposalProduct
  /** The product's word for gender "T". */
  thirdGender: string
  /** Whether a plan insures children and parents only while they depend on the proposer. */
  dependantsOnly(card: PlanCard): boolean
  shows?: { nationality?: true }
  /** The app waits while a pincode is looked up. */
  waitsForCity?: true
  quietWhenUnanswered?: true
  next: string
}

interface ProposerParams {
  /** The insured persons, the proposer first. */
  buyPageMemberDetailsResult: MemberCard[]
  buyPageCardDetailsResult: PlanCard
  /** What was entered for the other members belongs to a plan that was given up. */
  clearProposerDetails?: boolean
  /** A saved proposal is resumed. */
  fromDashboardListing?: 'true'
}

/** Above this yearly premium the proposer's PAN is needed. */
const HIGHEST_WITHOUT_PAN = 100000

const genderTexts: Record<string, string> = { M: 'Male', F: 'Female' }

/** The proposer and the other insured persons, one a tab. What is entered goes into their cards at once. */
export abstract class ProposerPage extends ProposalPage<ProposerParams> {
  static override view = () => import('./ProposerView.vue')
  abstract override readonly definition: ProposerDefinition
  readonly kind = 'proposer'

  activeMemberIndex = 0
  readonly photo = new ProposerPhoto(this.app)
  readonly residence = new PincodeLookup(this.app)

  /** Whom the tab on show belongs to. */
  get member() {
    return this.memberDetails[this.activeMemberIndex]
  }
  get isLast() {
    return this.activeMemberIndex === this.memberDetails.length - 1
  }
  get panShowHide() {
    return Number(this.selectedCardArray.CalculatedServiceResp.PremWithServTax) > HIGHEST_WITHOUT_PAN
  }
  get occupationList() {
    return (this.app.data as AppData).Masters.Occupation
  }
  private get hasReturned() {
    return this.app.session.get('isViewPopped') === 'true'
  }

  override load() {
    const { buyPageMemberDetailsResult, buyPageCardDetailsResult } = this.params
    const { clearProposerDetails, fromDashboardListing } = this.params
    if (fromDashboardListing === 'true') this.app.session.set('isViewPopped', '')
    this.photo.restore(this.receive(buyPageMemberDetailsResult, buyPageCardDetailsResult))
    const [proposer, ...others] = this.memberDetails
    proposer.Gender = { F: 'F', Female: 'F', T: 'T' }[proposer.Gender ?? ''] ?? 'M'
    if (!marriedStatusArray.some(({ code }) => code === proposer.maritalStatus)) {
      proposer.maritalStatus = 'Single'
    }
    if (!clearProposerDetails) return
    for (const member of others) {
      Object.assign(member, { proposerName: '', occupationCode: '', occupation: '', AbhaNo: '' })
    }
  }

  override enter() {
    if (this.receive(this.memberDetails, this.selectedCardArray)) this.activeMemberIndex = 0
    const [{ pincode, city }] = this.memberDetails
    if (pincode && !city) this.changePinCode()
  }

  /** Opens a tab, unless somebody before it is incomplete. */
  segmentClick(index: number) {
    const incomplete = this.memberDetails.slice(0, index).findIndex(member => this.refusal(member))
    if (incomplete < 0) {
      this.activeMemberIndex = index
    } else {
      this.activeMemberIndex = incomplete
      this.app.service.showToast(this.refusal(this.member) ?? '')
    }
  }

  continueButtonClick() {
    this.segmentClick(this.activeMemberIndex + 1)
  }

  async changePinCode() {
    const quiet = this.definition.waitsForCity ? undefined : true
    const refused = await this.residence.stateCityService(this.memberDetails[0], quiet)
    if (refused) this.refuse(refused)
  }

  /** At each key in the date field. */
  onDateChange() {
    if (this.member.age.length < 10) return
    this.app.phone.keyboard.hide()
    if (firstFailure(this.member, this.checkContext)?.field === 'age') {
      this.app.service.showToast('Please enter valid DOB.')
    }
  }

  async DatePick() {
    const { member, app } = this
    const limits = { earliest: new Date(1900, 0, 1), latest: now() }
    member.age = (await pickDate(app.phone, member.age, limits)) ?? member.age
  }

  abhaClick() {
    if (this.member.abhaAgree !== 'Y') this.member.AbhaNo = ''
  }

  checkValidAbhaNumber() {
    if (isPartialAbha(this.member)) this.app.service.showToast('Please enter valid Abha Number')
  }

  CreateAbha() {
    return CreateAbha(this.app)
  }

  private get checkContext() {
    return {
      members: this.memberDetails,
      showsPan: this.panShowHide,
      showsNationality: !!this.definition.shows?.nationality,
      dependantsOnly: this.definition.dependantsOnly(this.selectedCardArray),
      now: now(),
    }
  }

  /** Why a member's tab is not complete. */
  private refusal(member: MemberCard, toEmail = false): string | undefined {
    const failure = firstFailure(member, this.checkContext, toEmail)
    if (failure) this.app.ui.focus(failure.field)
    return failure?.toast
  }

  async proceedNomineeDetailsPage() {
    const refusal = this.refusal(this.member) ?? this.pincodeRefusal()
    if (refusal) return this.app.service.showToast(refusal)
    if (!this.ready('token', 'network')) return
    this.getMemberContactDetails()
    const saved = await this.sendStage1Data()
    if (!saved) return
    this.app.session.set('policyID', saved.pID)
    this.openNext(this.definition.next, {
      ProposerDetails: this.memberDetails,
      planCardDetails: this.selectedCardArray,
      clearNomineeDetails:
        !!this.params.clearProposerDetails && this.memberDetails.length > 1 && !this.hasReturned,
    })
  }

  private pincodeRefusal() {
    return this.residence.pinCodeFlag ? undefined : 'Please enter pincode again'
  }

  protected override emailRefusal() {
    return this.refusal(this.member, true) ?? this.pincodeRefusal()
  }

  protected override async saveEmailData() {
    if (!this.ready('network')) return
    this.getMemberContactDetails()
    await super.saveEmailData()
  }

  /** Writes what follows from the entries into the cards. */
  private getMemberContactDetails() {
    for (const member of this.memberDetails) {
      member.proposerName = member.proposerName?.trim().replace(/\s+/g, ' ')
      const occupation = this.occupationList.find(({ OccCode }) => OccCode === member.occupationCode)
      if (occupation) member.occupation = occupation.OccTitle
    }
    const [proposer] = this.memberDetails
    const status = marriedStatusArray.find(({ code }) => code === proposer.maritalStatus)
    Object.assign(proposer, {
      genderText: genderTexts[proposer.Gender ?? ''] ?? this.definition.thirdGender,
      ageText: getCorrectAge(proposer.age, now()),
      maritalCode: status?.maritalCode,
      pan: proposer.pan?.toUpperCase(),
    })
  }

  override serviceResponseOkButton() {
    super.serviceResponseOkButton()
    // A refused pincode has been emptied, and is entered on the proposer's tab.
    if (!this.memberDetails[0].pincode) this.activeMemberIndex = 0
  }

  override onBackClick() {
    this.getMemberContactDetails()
    super.onBackClick()
  }
}
