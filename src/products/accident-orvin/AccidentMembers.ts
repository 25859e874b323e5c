import type { MasterRow } from '../../core/master-data'
import { type MemberCard, membersArrayFunction } from '../../core/members'
import { takeOutProposer } from '../../kits/quoting/buyer'
import { AccidentForm } from './AccidentForm'
import type { CoverChoice } from './CoverChoice'
import { earlyAnswers } from './early'
import { policyType } from './enquiry'
import { isChild } from './relations'

function emptyCard(row: MasterRow): MemberCard {
  const [card] = membersArrayFunction([row])
  const imgUrl = isChild(card) ? 'assets/imgs/son.png' : card.imgUrl
  return { ...card, ...earlyAnswers.card, imgUrl }
}

const opposite = (gender?: string) => (gender === 'F' ? 'M' : 'F')

/** Asks who is to be insured against accidents. */
export abstract class AccidentMembers extends AccidentForm {
  static override view: typeof AccidentForm.view = () => import('./MembersView.vue')
  abstract readonly people: MasterRow[]
  /** The toast for an agent who goes on without Self. */
  protected abstract readonly nobody: string

  private readonly sale = this.app.session.sale
  /** The cover page that was opened last: what was chosen there comes back. */
  private covers?: CoverChoice

  /** Shows a card for everybody who can be insured. Children are found by title: their codes follow the gender. */
  override enter() {
    const { sale, membersShow } = this
    const [proposer] = sale.members
    if (!proposer.detailsSaved) Object.assign(proposer, earlyAnswers.card)
    const known = [...sale.members, ...membersShow.filter(({ detailsSaved }) => !detailsSaved)]
    this.membersShow = this.people.map(
      row => known.find(({ title }) => title === row.title) ?? emptyCard(row),
    )
  }

  protected get membersInsured() {
    return this.sale.insured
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
    const { sale } = this
    // The marital status decides who can be a nominee.
    const isCorrected = card.maritalStatus && card.maritalStatus !== this.form.maritalStatus
    if (isCorrected) sale.forgetNominee(card)
    Object.assign(card, this.answersFor(card))
    const [proposer, ...others] = this.membersShow
    sale.insure(others.filter(({ detailsSaved }) => detailsSaved))
    const spouse = sale.members.find(({ title }) => title === 'Spouse')
    if (spouse && proposer.maritalStatus !== 'Married') this.takeOut(spouse)
    this.hidePopup()
  }

  private takeOut(card: MemberCard) {
    if (card === this.sale.members[0]) takeOutProposer(card, earlyAnswers)
    else this.sale.remove(card)
    this.enter()
  }

  /** Why somebody cannot be taken out yet. */
  protected removalRefusal(_card: MemberCard): string | undefined {
    return undefined
  }

  clearMemberDetails(card: MemberCard) {
    const refusal = this.removalRefusal(card)
    if (refusal) return this.app.service.showToast({ toast: refusal, field: card.title })
    this.takeOut(card)
  }

  async proceed() {
    if (!this.self?.detailsSaved) {
      return this.app.service.showToast({ toast: this.nobody, field: this.self?.title })
    }
    // A second son or daughter gets a code of its own.
    const codes: string[] = []
    for (const card of this.membersInsured) {
      if (isChild(card)) card.code = card.Gender === 'F' ? 'DAUG' : 'SON'
      if (codes.includes(card.code)) card.code += '1'
      codes.push(card.code)
    }
    await this.goOn()
  }

  protected abstract goOn(): unknown

  /** Opens the covers, with whatever was chosen there before. */
  protected async chooseCovers(name: string, answer = {}) {
    const params = { policyType: policyType(this.membersInsured), earlier: this.covers?.people, ...answer }
    this.covers = ((await this.app.nav.push(name, params)) as CoverChoice | undefined) ?? this.covers
  }
}
