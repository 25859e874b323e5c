import { now } from '../../core/clock'
import { isDateValid } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import { pickDate } from '../../core/pick-date'
import type { PlanCard } from '../../core/records'
import { appointeeRelationCheck, type RelationOption } from '../../core/relations'
import type { ProposalDefinition } from '../proposal/definition'
import { type NomineeForm, nomineeOptions, writeNominee } from '../proposal/nominee'
import { ProposalPage } from '../proposal/ProposalPage'
import { NOT_PRICED } from '../proposal/priced'
import { type CheckName, isParent, nomineeRefusal } from './checks'

export interface NomineeDefinition extends ProposalDefinition {
  /** Titles that are never on offer, beside "Self". */
  notOffered?: string[]
  /** The checks before "Save and e-mail", where they are fewer than those of Proceed. */
  emailChecks?: readonly CheckName[]
  next: string
}

interface NomineeParams {
  ProposerDetails: MemberCard[]
  planCardDetails: PlanCard
  clearNomineeDetails?: boolean
}

const MINOR = 'Selected nominee is a minor. Please select a nominee above 18 years of age'

/** The proposer's nominee, and an appointee while that nominee is a minor. */
export abstract class NomineePage extends ProposalPage<NomineeParams> implements NomineeForm {
  static override view = () => import('./NomineeView.vue')
  abstract override readonly definition: NomineeDefinition
  readonly kind = 'nominee'

  nomineeRelation = ''
  nomineeName = ''
  nomineeDate = ''
  appointeeName = ''
  appointeeRelation = ''
  /** True while the appointee's fields are hidden. */
  hideApt = true
  rellationArrayMembers: RelationOption[] = []
  appointeeRelationArray: RelationOption[] = []

  get ReferenceNo() {
    return this.selectedCardArray.ReferenceNo
  }
  get proposerName() {
    return this.memberDetails[0].proposerName
  }

  override load() {
    this.receive(this.params.ProposerDetails, this.params.planCardDetails)
    const { data } = this.app
    this.rellationArrayMembers = nomineeOptions(data, this.memberDetails, this.definition.notOffered)
    this.appointeeRelationArray = appointeeRelationCheck(data)
    if (!this.params.clearNomineeDetails) this.setStoredData()
  }

  /** The review may have corrected the nominee. */
  override enter() {
    if (this.receive(this.memberDetails, this.selectedCardArray)) this.setStoredData()
  }

  /** The insured person of the chosen relation. */
  private get insured() {
    return this.memberDetails.find(({ title }) => title === this.nomineeRelation)
  }

  /** The insured person who is the nominee and got another date of birth here. A second son has one of his own. */
  private get correctedPerson() {
    const { insured } = this
    const isNominee = insured?.proposerName === this.nomineeName.trim()
    return isNominee && insured?.age !== this.nomineeDate ? insured : undefined
  }

  private setStoredData() {
    const [proposer] = this.memberDetails
    // Who is no longer married names nobody as spouse.
    const isOffered = this.rellationArrayMembers.some(({ title }) => title === proposer.NomineeRelation)
    this.nomineeRelation = isOffered ? proposer.NomineeRelation : ''
    const insured = proposer.nomineeInsured ? this.insured : undefined
    this.nomineeName = insured?.proposerName ?? proposer.nominee ?? ''
    this.nomineeDate = insured?.age ?? proposer.nomineeAge ?? ''
    this.appointeeName = proposer.appointeeName ?? ''
    this.appointeeRelation = proposer.appointeeRelation ?? ''
    this.hideApt = isDateValid(this.nomineeDate, now()) !== '1'
  }

  setNomineeRelation() {
    if (this.insured) {
      this.nomineeName = this.insured.proposerName ?? ''
      this.nomineeDate = this.insured.age
      this.askForAppointee()
    } else if (this.memberDetails[0].maritalStatus !== 'Divorced') {
      this.nomineeName = ''
      this.nomineeDate = ''
      this.hideApt = true
    }
  }

  /** At each change in the date field. */
  onDateChange() {
    if (this.nomineeDate.length < 10) return
    this.app.phone.keyboard.hide()
    const age = isDateValid(this.nomineeDate, now())
    if (age === '2') {
      this.app.service.showToast('Please enter valid nominee DOB.')
    } else if (age === '1' && isParent(this)) {
      this.hideApt = true
      this.app.service.showToast(
        `Selected nominee is ${this.nomineeRelation} .Hence you cant select a nominee below 18 years of age`,
      )
    } else {
      this.askForAppointee()
    }
  }

  async DatePick() {
    const date = await pickDate(this.app.phone, this.nomineeDate, { latest: now() })
    if (!date) return
    this.nomineeDate = date
    this.askForAppointee()
  }

  private askForAppointee() {
    this.hideApt = isDateValid(this.nomineeDate, now()) !== '1'
    this.appointeeName = ''
    this.appointeeRelation = ''
    if (!this.hideApt) this.app.service.showToast(MINOR)
  }

  async proceedNext() {
    if (!this.ready(...this.definition.product.tests)) return
    const refusal = this.refusal()
    if (refusal) return this.app.service.showToast(refusal)
    this.writeForm()
    if (!(await this.sendStage1Data())) return
    this.openNext(this.definition.next, {
      ProposerDetails: this.memberDetails,
      planCardDetails: this.selectedCardArray,
    })
  }

  private refusal(checks?: readonly CheckName[]) {
    return nomineeRefusal(this, now(), checks) ?? (this.correctedPerson && NOT_PRICED)
  }

  protected override emailRefusal() {
    return this.refusal(this.definition.emailChecks)
  }

  protected override async saveEmailData() {
    this.writeForm()
    await super.saveEmailData()
  }

  override onBackClick() {
    const isAccepted = !nomineeRefusal(this, now(), ['dateLength', 'dateValid', 'adultOnly'])
    if (this.correctedPerson && isAccepted) this.correctedPerson.age = this.nomineeDate
    this.writeForm()
    super.onBackClick()
  }

  private writeForm() {
    writeNominee(this.definition.product, this.memberDetails, this)
  }
}
