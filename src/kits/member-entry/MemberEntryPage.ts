import type { MemberCard } from '../../core/members'
import { markBuyer, takeOutProposer } from '../quoting/buyer'
import { MemberFormPage } from './MemberFormPage'
import { anotherText, isPartner, isRelated, withAnother } from './members'
import { chooseSum } from './quote-checks'
import { isTheirs } from './relatives'

/** Asks who is to be insured, one person after the other. */
export abstract class MemberEntryPage extends MemberFormPage {
  static override view = () => import('./MemberEntryView.vue')

  /** The relations ticked on the sheet "Other relations", while it is open. */
  added?: string[]

  fillData(card: MemberCard) {
    if (!this.passes([...this.definition.tap, chooseSum], card, card.title)) return
    this.editMemberDetails(card)
  }

  saveMemberDetails({ another = false } = {}) {
    const card = this.popupMemberData
    if (!card || !this.memberPopup || !this.isComplete(card)) return
    this.saveMemberData(card)
    const [{ maritalStatus }, second] = this.membersInsured
    const isLeft = second && isPartner(second.code) && !isTheirs(maritalStatus, second.code)
    if (isLeft && this.definition.partnerLeaves) this.clearMemberDetails(second)
    this.hidePopup()
    if (another && this.addAnother(card)) this.app.service.showToast(anotherText(card.code))
  }

  /** Whether another person of the same relation could be added next. */
  get offersNext(): boolean {
    const { popupMemberData: card, membersInsured: insured, membersShow, individual, definition } = this
    if (!card?.showAddAnotherBtn) return false
    const membersInsured = insured.includes(card) ? insured : [...insured, card]
    const persons = { membersInsured, membersShow, individual }
    return definition.tap.every(check => !check(persons, { ...card, detailsSaved: false }))
  }

  /** The card's "Add another" button. Nobody has to be told that there can be several children. */
  addMemberClicked(card: MemberCard) {
    if (this.addAnother(card) && !['SON', 'DAUG'].includes(card.code))
      this.app.service.showToast(anotherText(card.code))
  }

  /** Adds an empty card of the same relation, if it could be opened. Tells whether it did. */
  private addAnother(card: MemberCard): boolean {
    const next = { ...card, detailsSaved: false }
    if (card.detailsSaved && !this.passes(this.definition.tap, next, card.title)) return false
    const empty = this.membersShow.find(({ code, detailsSaved }) => code === card.code && !detailsSaved)
    if (empty) {
      this.app.service.showToast({ toast: `First fill details of ${empty.title}`, field: empty.title })
      return false
    }
    const fresh = this.empty.find(({ code }) => code === card.code)
    if (fresh) this.arrange(withAnother(this.membersShow, fresh))
    return !!fresh
  }

  clearMemberDetails(card: MemberCard) {
    if (!card.removeDelete)
      return this.app.service.showToast({ toast: `You cannot delete ${card.title}`, field: card.title })
    const { sale, definition } = this
    if (card.code !== 'SELF') sale.remove(card)
    else if (definition.selfOptional) takeOutProposer(card, definition)
    else this.takeOutAll()
    // An empty card for another person of this relation goes too.
    this.place(this.membersShow.filter(other => !other.detailsSaved && !isRelated(card)(other)))
  }

  /** The sheet "Other relations": 1 opens it, 2 closes it, 3 adds the ticked ones to the page. */
  hideShowAddmember(step: 1 | 2 | 3) {
    if (step === 3 && !this.added?.length) {
      return this.app.service.showToast({ toast: 'Please choose a relation.', field: 'added' })
    }
    if (step === 3) this.show(this.added)
    this.added = step === 1 ? [] : undefined
  }

  async getBuyResultClicked() {
    if (!this.passes(this.definition.proceed)) return
    // The proposer's answers may have changed since the others were entered.
    const others = this.membersInsured.filter(({ code }) => code !== 'SELF')
    if (!others.every(card => this.passes(this.definition.tap, card, card.title))) return
    if (!(await this.isEverybodyThere())) return
    const [proposer] = this.sale.members
    if (!proposer.detailsSaved) markBuyer(proposer, this.membersInsured)
    await this.openNext()
  }

  /** Persons of a quick quote whose details are missing are left out only if the agent agrees. */
  private async isEverybodyThere() {
    const { sale, app } = this
    if (!sale.quoted.length) return true
    const titles = sale.quoted.map(({ title }) => title).join(', ')
    const isAgreed = await app.ui.confirm({
      title: 'Missing details',
      message: `The quick quote was for ${titles} too, whose details are missing.`,
      cancel: 'Enter details',
      ok: `Go on without ${titles}`,
      cautious: true,
    })
    if (isAgreed) sale.quoted = []
    return isAgreed
  }

  /** The page with the premiums, or with further covers. */
  protected openNext() {
    return this.app.nav.push(this.definition.next)
  }
}
