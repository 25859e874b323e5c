import { matchPan } from '../../core/checks'
import { now } from '../../core/clock'
import type { AppData } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import { pickDate } from '../../core/pick-date'
import type { DateLimits } from '../../phone/phone'
import type { Refusal } from '../../ui/ui'
import { ProposalPage } from '../proposal/ProposalPage'
import { isAsPriced, notPriced } from '../proposal/priced'
import type { Occupations } from './cards'
import {
  firstRefusal,
  isAbovePanLimit,
  isBirthDate,
  isPartialAbha,
  type Purpose,
  usualChecks,
} from './checks'
import type { ProposerDefinition } from './definition'
import { openHealthAccountPage } from './health-account'
import { PincodeLookup } from './PincodeLookup'
import { ProposerPhoto } from './ProposerPhoto'

/** The proposer and the other insured persons, a tab for each. Entries go straight into their cards. */
export abstract class ProposerForm<Params extends object> extends ProposalPage<Params> {
  abstract override readonly definition: ProposerDefinition
  readonly kind = 'proposer'

  activeMemberIndex = 0
  readonly photo = new ProposerPhoto(this.app)
  readonly lookup = new PincodeLookup(this.app)

  /** The last whole date of birth of each person. */
  protected births: string[] = []

  /** The person on whose tab the page stands. */
  get member() {
    return this.memberDetails[this.activeMemberIndex]
  }
  get panShowHide() {
    return this.definition.pan === 'optional' || this.needsPan
  }
  private get needsPan() {
    return this.definition.pan !== 'optional' && isAbovePanLimit(this.selectedCardArray)
  }
  /** Whether the premium was priced for the proposer's pincode, which can no longer be changed then. */
  get homeIsFixed() {
    return false
  }
  /** The occupations on offer for a person. */
  occupationsOf(_member: MemberCard): Occupations {
    return (this.app.data as AppData).Masters.Occupation
  }

  /** Whether the income is asked beside the occupation. */
  asksIncome(_member: MemberCard) {
    return false
  }

  /** Opens a tab, once everybody before it is complete. */
  segmentClick(index: number) {
    const refusal = this.refusal(this.memberDetails.slice(0, index))
    if (refusal) return this.app.service.showToast(refusal)
    this.dropHalf()
    this.activeMemberIndex = index
  }

  /** Half a date or half a pincode gives way to the last whole one, and half a PAN to none. */
  protected dropHalf() {
    const [proposer] = this.memberDetails
    this.keepWhole()
    for (const [i, member] of this.memberDetails.entries()) member.age = this.births[i] ?? member.age
    this.lookup.dropHalf(proposer)
    // The field may be hidden for the next premium: then nobody could complete the PAN.
    if (!matchPan(proposer.pan ?? '')) proposer.pan = ''
  }

  protected keepWhole() {
    for (const [i, { age }] of this.memberDetails.entries()) if (isBirthDate(age, now())) this.births[i] = age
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
    if (this.member.age.length < 10) return
    this.app.phone.keyboard.hide()
    this.dateEntered()
  }

  /** Where the calendar begins and ends. */
  protected get dateLimits(): DateLimits {
    return { earliest: new Date(1900, 1, 1), latest: now() }
  }

  async DatePick() {
    const { member, app, dateLimits } = this
    const date = await pickDate(app.phone, member.age, dateLimits)
    if (!date) return
    member.age = date
    this.dateEntered()
  }

  /** A whole date stands in the field. The agent hears at once who is too young or too old. */
  private dateEntered() {
    const { member, definition, app } = this
    const refusal = firstRefusal(definition.agesOf?.(member.title) ?? [], member)
    if (refusal) return app.service.refuseEntry(member, 'age', refusal.toast)
    this.keepWhole()
    if (!isBirthDate(member.age, now())) {
      app.service.showToast({ toast: 'Please enter valid DOB.', field: 'age' })
    }
  }

  abhaClick() {
    if (this.member.abhaAgree === 'N') this.member.AbhaNo = ''
  }

  checkValidAbhaNumber() {
    if (!isPartialAbha(this.member)) return
    this.app.service.showToast({ toast: 'Please enter valid Abha Number', field: 'AbhaNo' })
  }

  CreateAbha() {
    return openHealthAccountPage(this.app)
  }

  /** Why these persons cannot be saved yet, with the field to blame in front. */
  protected refusal(persons: MemberCard[], purpose?: Purpose): Refusal | undefined {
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
    const { asksNationality, healthAccount, ownerOnly, dependantsOnly, checks, agesOf } = definition
    const { title, occupationCode } = person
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
        notPriced: notPriced(this.sale.purchase),
        now: now(),
      },
      purpose,
    ).concat(agesOf?.(title) ?? [])
    const occupation = this.occupationsOf(person).find(({ OccCode }) => OccCode === occupationCode)?.OccTitle
    return checks?.(usual, { title, occupation, purpose }) ?? usual
  }

  /** A refused pincode has been emptied, and is asked for again. The checks of the form refuse an incomplete one. */
  protected pincodeRefusal(): Refusal | undefined {
    if (['known', 'incomplete'].includes(this.lookup.status)) return undefined
    this.activeMemberIndex = 0
    return { toast: 'Please enter pincode again', field: 'pincode' }
  }

  /** A refused pincode has been emptied: it is entered again on the proposer's tab. */
  override serviceResponseOkButton() {
    super.serviceResponseOkButton()
    if (!this.memberDetails[0].pincode) this.activeMemberIndex = 0
  }
}
