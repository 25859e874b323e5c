import type { MasterRow } from '../../core/master-data'
import { type MemberCard, membersArrayFunction } from '../../core/members'
import { goOnWith } from '../../kits/plans/purchase'
import { AccidentForm } from './AccidentForm'
import type { CoverChoice } from './CoverChoice'
import { policyType } from './enquiry'
import { isChild } from './relations'

const opposite = (gender?: string) => (gender === 'F' ? 'M' : 'F')

/** Asks who is to be insured against accidents. */
export abstract class AccidentMembers extends AccidentForm {
  static override view: typeof AccidentForm.view = () => import('./MembersView.vue')
  abstract readonly people: MasterRow[]
  /** Said to whoever goes on without Self. */
  protected abstract readonly nobody: string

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

  saveMemberDetails() {
    const { member: card } = this
    if (!card || !this.memberPopup) return
    const refusal = this.refusal()
    if (refusal) return this.app.service.showToast(refusal)
    Object.assign(card, this.answersFor(card))
    const spouse = this.membersShow.find(({ title }) => title === 'Spouse')
    if (spouse?.detailsSaved && this.self.maritalStatus !== 'Married') this.empty(spouse)
    this.hidePopup()
  }

  private empty(card: MemberCard) {
    this.membersShow[this.membersShow.indexOf(card)] = this.emptyCard(card)
    // Somebody else may take the place: all but the proposer are entered anew.
    const { purchase } = this.app.session.sale
    goOnWith(purchase, purchase.quoted.slice(0, 1))
  }

  /** Why somebody has to stay for now. */
  protected removalRefusal(_card: MemberCard): string | undefined {
    return undefined
  }

  clearMemberDetails(card: MemberCard) {
    const refusal = this.removalRefusal(card)
    if (refusal) return this.app.service.showToast({ toast: refusal, field: card.title })
    this.empty(card)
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
