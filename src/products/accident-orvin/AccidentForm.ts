import { ServicePage } from '../../app/service-page'
import { now } from '../../core/clock'
import { dateOf, getCorrectAge, invalidDob } from '../../core/dates'
import type { MasterRow } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import { pickDate } from '../../core/pick-date'
import { refusalOf } from '../../core/refusals'
import { yearsOf } from '../../kits/member-entry/ages'
import { earns } from '../../kits/member-entry/occupation'
import type { Refusal } from '../../ui/ui'
import { ageLimits } from './ages'
import { isChild } from './relations'

export interface Occupation {
  code: string
  title: string
  riskClass: string
}

/** What is entered for one person. It reaches the card only when it is saved. */
export interface PersonForm {
  /** A date of birth, or the code of an age band. */
  age: string
  gender: string
  occupationCode: string
  maritalStatus: string
  annualIncome: string
}

const WRONG_DATE = 'Please enter valid Date of Birth.'

/** Asks for the details of one person. */
export abstract class AccidentForm extends ServicePage {
  abstract readonly occupations: Occupation[]
  /** Age bands to choose from, in place of dates of birth. */
  readonly bands?: (member: MemberCard) => MasterRow[]
  protected readonly leastIncome: number = 30000

  membersShow: MemberCard[] = []
  /** The person whose form is open, or was open last. */
  member?: MemberCard
  memberPopup = false
  form!: PersonForm

  protected get self() {
    return this.membersShow[0]
  }

  hidePopup() {
    this.memberPopup = false
  }

  get occupation() {
    return this.occupations.find(({ code }) => code === this.form.occupationCode)
  }

  /** Whether this person can have an income. */
  get asksIncome() {
    return !!this.member && !isChild(this.member) && earns(this.form.occupationCode)
  }
  /** Whether the income has to be entered. */
  get needsIncome() {
    return this.asksIncome
  }

  onOccupationSelection(code: string) {
    this.form.occupationCode = code
    const refusal = code && this.occupationRefusal(code)
    if (refusal) this.app.service.refuseEntry(this.form, 'occupationCode', refusal)
  }

  /** Self needs an occupation with an income. */
  protected occupationRefusal(code: string): string | undefined {
    return this.member === this.self && !earns(code) ? 'Invalid occupation for Self.' : undefined
  }

  /** At each key in the date field. */
  onOtherDateChange() {
    if (this.form.age.length < 10) return
    if (!dateOf(this.form.age)) return this.refuseAge(WRONG_DATE)
    this.app.phone.keyboard.hide()
    this.testAge()
  }

  async DatePick() {
    const { member, form, app } = this
    if (!member) return
    const year = now().getFullYear() - 25
    const limits = isChild(member)
      ? { start: new Date(year, 0, 1), earliest: new Date(year, 1, 1) }
      : { earliest: new Date(1900, 1, 1) }
    const date = await pickDate(app.phone, form.age, { ...limits, latest: now() })
    if (!date) return
    form.age = date
    this.testAge()
  }

  private testAge() {
    const refusal = this.ageRefusal(yearsOf(this.form.age, now()))
    if (refusal) this.refuseAge(refusal)
  }

  private refuseAge(toast: string) {
    this.app.service.refuseEntry(this.form, 'age', toast)
  }

  protected ageRefusal(years: number): string | undefined {
    const limits = ageLimits(this.member ?? this.self)
    return limits.find(([isBeyond]) => isBeyond(years))?.[1]
  }

  /** Why the form cannot be saved. */
  protected refusal(): Refusal | undefined {
    const { form, member, needsIncome } = this
    const { age, occupationCode, maritalStatus, annualIncome } = form
    const isMinor = member && isChild(member)
    return refusalOf(
      [
        [!age, "Please select member's age.", 'age'],
        [!this.bands && age.length < 10, 'Please enter valid DOB', 'age'],
        [!this.bands && invalidDob(age, now()), WRONG_DATE, 'age'],
        [!isMinor && !occupationCode, 'Please select occupation.', 'occupationCode'],
        [member === this.self && !maritalStatus, 'Please select marital status.', 'maritalStatus'],
        [needsIncome && !annualIncome, this.noIncome, 'annualIncome'],
        [needsIncome && Number(annualIncome) < this.leastIncome, this.tooPoor, 'annualIncome'],
      ],
      form,
    )
  }
  protected get noIncome() {
    return 'Please enter annual income.'
  }
  protected get tooPoor() {
    return `You can not enter amount below ${this.leastIncome}`
  }

  /** What the card of this person says once the form is saved. */
  protected answersFor(card: MemberCard) {
    const { form, occupation } = this
    const { age, gender, maritalStatus, annualIncome } = form
    const band = this.bands?.(card).find(({ code }) => code === age)
    return {
      detailsSaved: true,
      age,
      ageText: band ? `${band.title} years` : getCorrectAge(age, now()),
      Gender: gender,
      GenderText: gender,
      maritalStatus,
      maritalCode: maritalStatus === 'Married' ? 'M' : 'S',
      showMarried: maritalStatus === 'Married',
      annualIncome: this.asksIncome ? annualIncome : card.title === 'Spouse' ? 0 : '',
      // The proposer page asks for a child's occupation, with a list of its own.
      ...(isChild(card)
        ? { imgUrl: `assets/imgs/${gender === 'F' ? 'daughterIcon' : 'son'}.png` }
        : {
            occupationCode: occupation?.code,
            occupationName: occupation?.title,
            occupationCategory: occupation?.riskClass,
          }),
    } satisfies Partial<MemberCard>
  }
}
