import { ServicePage } from '../../app/service-page'
import { now } from '../../core/clock'
import { dateOf, getCorrectAge } from '../../core/dates'
import type { MasterRow } from '../../core/master-data'
import { type MemberCard, membersArrayFunction } from '../../core/members'
import { pickDate } from '../../core/pick-date'
import { refusalOf } from '../../core/refusals'
import { yearsOf } from '../../kits/member-entry/ages'
import { earns, typedIncome } from '../../kits/member-entry/occupation'
import type { Refusal } from '../../ui/ui'
import type { CoverChoice } from './CoverChoice'
import { policyType } from './enquiry'

export interface Occupation {
  code: string
  title: string
  riskClass: string
}

/** What is entered for one person. It reaches the card only when it is saved. */
export interface AccidentForm {
  /** A date of birth, or the code of an age band. */
  age: string
  gender: string
  occupationCode: string
  maritalStatus: string
  annualIncome: string
}

export const isChild = ({ title }: Pick<MemberCard, 'title'>) => title.startsWith('Child')

const WRONG_DATE = 'Please enter valid Date of Birth.'

const opposite = (gender?: string) => (gender === 'F' ? 'M' : 'F')

/** Asks who is to be insured against accidents. */
export abstract class AccidentMembers extends ServicePage {
  static override view: typeof ServicePage.view = () => import('./MembersView.vue')
  abstract readonly people: MasterRow[]
  abstract readonly occupations: Occupation[]
  /** Said to whoever goes on without Self. */
  protected abstract readonly nobody: string

  /** Age bands to choose from, in place of dates of birth. */
  readonly bands?: (member: MemberCard) => MasterRow[]
  protected readonly leastIncome: number = 30000
  /** What stays of an income while it is typed. */
  readonly typedIncome = typedIncome

  membersShow: MemberCard[] = []
  /** The person under entry, while the form is open or since it was. */
  member?: MemberCard
  memberPopup = false
  form!: AccidentForm
  /** The page that was opened last from here. */
  private covers?: CoverChoice

  override load() {
    this.membersShow = this.people.map(row => this.emptyCard(row))
  }

  private emptyCard(row: MasterRow): MemberCard {
    const [card] = membersArrayFunction([row])
    const imgUrl = isChild(card) ? 'assets/imgs/son.png' : card.imgUrl
    return { ...card, Gender: 'M', GenderText: 'M', annualIncome: '', imgUrl }
  }

  protected get self() {
    return this.membersShow[0]
  }
  protected get membersInsured() {
    return this.membersShow.filter(({ detailsSaved }) => detailsSaved)
  }

  /** Why somebody cannot be insured yet. */
  protected tapRefusal(card: MemberCard): string | undefined {
    const { self } = this
    if (card === self) return undefined
    if (!self.detailsSaved) return 'Please fill in self details to move ahead'
    return card.title === 'Spouse' && self.maritalStatus !== 'Married'
      ? `As your marital status is ${self.maritalStatus}, you cannot fill spouse details.`
      : undefined
  }

  fillData(card: MemberCard) {
    const refusal = this.tapRefusal(card)
    if (refusal) return this.app.service.showToast({ toast: refusal, field: card.title })
    const { age, Gender, occupationCode = '', maritalStatus, annualIncome, detailsSaved } = card
    const isNewSpouse = card.title === 'Spouse' && !detailsSaved
    const gender = (isNewSpouse ? opposite(this.self.Gender) : Gender) ?? 'M'
    this.form = { age, gender, occupationCode, maritalStatus, annualIncome: annualIncome || '' }
    this.member = card
    this.memberPopup = true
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
  /** Whether it has to be told. */
  get needsIncome() {
    return this.asksIncome
  }

  onOccupationSelection(code: string) {
    const refusal = code && this.occupationRefusal(code)
    this.form.occupationCode = refusal ? '' : code
    if (refusal) this.app.service.showToast({ toast: refusal, field: 'occupationCode', stands: true })
  }

  /** Only who earns can be Self. */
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
    this.form.age = ''
    this.app.service.showToast({ toast, field: 'age', stands: true })
  }

  protected ageRefusal(years: number): string | undefined {
    if (this.member && isChild(this.member)) {
      if (years > 25) return 'Children age should not be more than 25 years.'
      return years < 3 ? 'Children age should not be less than 3 years.' : undefined
    }
    if (years > 70) return "Parent's age must not be more than 70 years to enter policy"
    return years < 18 ? "Parent's age must not be less than 18 years to enter policy" : undefined
  }

  /** Why the form cannot be saved. */
  private refusal(): Refusal | undefined {
    const { form, member, needsIncome } = this
    const { age, occupationCode, maritalStatus, annualIncome } = form
    const isMinor = member && isChild(member)
    return refusalOf(
      [
        [!age, "Please select member's age.", 'age'],
        [!this.bands && !dateOf(age), WRONG_DATE, 'age'],
        [!isMinor && !occupationCode, 'Please select occupation.', 'occupationCode'],
        [member === this.self && !maritalStatus, 'Please select marital status.', 'maritalStatus'],
        [needsIncome && !annualIncome, 'Please enter annual income.', 'annualIncome'],
        [needsIncome && Number(annualIncome) < this.leastIncome, this.tooPoor, 'annualIncome'],
      ],
      form,
    )
  }
  protected get tooPoor() {
    return `You can not enter amount below ${this.leastIncome}`
  }

  saveMemberDetails() {
    const { member: card, form, occupation } = this
    if (!card || !this.memberPopup) return
    const refusal = this.refusal()
    if (refusal) return this.app.service.showToast(refusal)
    const { age, gender, maritalStatus, annualIncome } = form
    const band = this.bands?.(card).find(({ code }) => code === age)
    // Who is named as nominee depends on the marital status.
    if (card.maritalStatus !== maritalStatus)
      Object.assign(card, { nominee: '', nomineeAge: '', nomineeDOB: '', NomineeRelation: '' })
    Object.assign(card, {
      detailsSaved: true,
      age,
      ageText: band ? `${band.title} years` : getCorrectAge(age, now()),
      Gender: gender,
      GenderText: gender,
      maritalStatus,
      maritalCode: maritalStatus === 'Married' ? 'M' : 'S',
      occupationCode: occupation?.code ?? '',
      occupationName: occupation?.title ?? '',
      occupationCategory: occupation?.riskClass ?? '',
      annualIncome: this.asksIncome ? annualIncome : card.title === 'Spouse' ? 0 : '',
      ...(isChild(card) && { imgUrl: `assets/imgs/${gender === 'F' ? 'daughterIcon' : 'son'}.png` }),
    } satisfies Partial<MemberCard>)
    const spouse = this.membersShow.find(({ title }) => title === 'Spouse')
    if (spouse?.detailsSaved && this.self.maritalStatus !== 'Married') this.empty(spouse)
    this.hidePopup()
  }

  private empty(card: MemberCard) {
    this.membersShow[this.membersShow.indexOf(card)] = this.emptyCard(card)
  }

  /** Why somebody has to stay for now. */
  protected removalRefusal(_card: MemberCard): string | undefined {
    return undefined
  }

  clearMemberDetails(card: MemberCard) {
    const refusal = this.removalRefusal(card)
    if (refusal) return this.app.service.showToast({ toast: refusal, field: card.title })
    this.empty(card)
    // Somebody else may take the place: the others are named anew.
    for (const other of this.membersShow.slice(1)) other.proposerName = ''
  }

  /** The button at the end. */
  async proceed() {
    if (!this.self?.detailsSaved) {
      return this.app.service.showToast({ toast: this.nobody, field: this.self?.title })
    }
    // Two sons differ by their codes.
    const codes: string[] = []
    for (const card of this.membersInsured) {
      if (isChild(card)) card.code = card.Gender === 'F' ? 'DAUG' : 'SON'
      if (codes.includes(card.code)) card.code += '1'
      codes.push(card.code)
    }
    this.app.session.set('isViewPopped', '')
    await this.goOn(this.membersInsured)
  }

  protected abstract goOn(displayMembers: MemberCard[]): unknown

  /** Opens the covers, with whatever was chosen there before. */
  protected async chooseCovers(name: string, displayMembers: MemberCard[], answer = {}) {
    const earlier = this.covers?.people
    const params = { displayMembers, policyType: policyType(displayMembers), earlier, ...answer }
    this.covers = ((await this.app.nav.push(name, params)) as CoverChoice | undefined) ?? this.covers
  }
}
