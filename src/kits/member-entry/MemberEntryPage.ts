import type { MemberCard } from '../../core/members'
import { Purchase } from '../../core/sale'
import { formOf } from './form'
import { MemberFormPage } from './MemberFormPage'
import { anotherText, isPartner, withAnother, without } from './members'
import { chooseSum } from './quote-checks'
import { isTheirs } from './relatives'

/** Asks who is to be insured, one person after the other. */
export abstract class MemberEntryPage extends MemberFormPage {
  static override view = () => import('./MemberEntryView.vue')

  /** The relations ticked to come onto the page, while these are asked. */
  added?: string[]

  fillData(card: MemberCard) {
    if (!this.passes([chooseSum, ...this.definition.tap], card, card.title)) return
    this.editMemberDetails(card)
    const [quoted] = this.quoted
    if (card.code !== 'SELF' || !quoted) return
    const { memberSmokes, memberTobbacco, marriedStatus } = {
      ...formOf(quoted),
      ...this.definition.entered?.(quoted),
    }
    Object.assign(this.form, { memberSmokes, memberTobbacco, marriedStatus })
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

  /** From the card's own button. That there can be several children goes without saying. */
  addMemberClicked(card: MemberCard) {
    if (this.addAnother(card) && !['SON', 'DAUG'].includes(card.code))
      this.app.service.showToast(anotherText(card.code))
  }

  /** Whether there is a further card now. None is offered that could not be opened. */
  private addAnother(card: MemberCard): boolean {
    const next = { ...card, detailsSaved: false }
    if (card.detailsSaved && !this.passes(this.definition.tap, next, card.title)) return false
    const empty = this.membersShow.find(({ code, detailsSaved }) => code === card.code && !detailsSaved)
    if (empty) {
      this.app.service.showToast({ toast: `First fill details of ${empty.title}`, field: empty.title })
      return false
    }
    this.membersShow = withAnother(this.membersShow, card, this.emptyCard)
    return true
  }

  clearMemberDetails(card: MemberCard) {
    if (!card.removeDelete)
      return this.app.service.showToast({ toast: `You cannot delete ${card.title}`, field: card.title })
    // Somebody else may take the place.
    this.app.session.sale.purchase = new Purchase()
    this.membersShow = without(this.membersShow, card, this.emptyCard, this.definition.selfOptional)
  }

  /** Further relations: 1 asks which, 2 gives up, 3 shows the ticked ones. */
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
    if (!this.membersInsured.every(card => this.passes(this.definition.tap, card, card.title))) return
    const displayMembers = this.membersInsured
    // The type and the common sum may have changed since a member was saved.
    for (const card of displayMembers) {
      card.PolicyType = this.PolicyTypeSelected
      if (this.sums !== 'own') this.insureFor(card, this.familySlide, this.selectdeductSumInsured)
    }
    this.app.session.setRecord('quickQuoteMembersDetails', displayMembers)
    await this.openNext(displayMembers)
  }

  /** The page with the premiums, or with further covers. */
  protected openNext(displayMembers: MemberCard[]) {
    return this.app.nav.push(this.definition.next, { displayMembers })
  }
}
