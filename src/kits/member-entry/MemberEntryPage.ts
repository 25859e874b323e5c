import { now } from '../../core/clock'
import { dateOf, getCorrectAge } from '../../core/dates'
import type { AgeBand } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import { pickDate } from '../../core/pick-date'
import { coverOf } from '../../core/sums'
import { yearsOf } from './ages'
import { buildOf } from './bmi'
import { CoverPage } from './CoverPage'
import type { Check } from './checks'
import { formOf, type MemberForm, usualAnswers } from './form'
import { heightOf, heights } from './height'
import { anotherText, isChild, marked, withAnother, without } from './members'

/** Asks who is to be insured, one person after the other. */
export abstract class MemberEntryPage extends CoverPage {
  static override view = () => import('./MemberEntryView.vue')

  memberPopup = false
  /** The card under entry. */
  popupMemberData?: MemberCard
  form!: MemberForm
  heightSuggestions: string[] = []
  /** Somebody was taken out again, whose further details the next pages must not fill in. */
  clearMember = false
  /** The relations ticked to come onto the page, while these are asked. */
  added?: string[]

  fillData(card: MemberCard) {
    if (!this.passes(this.definition.tap, card)) return
    this.editMemberDetails(card)
    if (card.code !== 'SELF' || !this.quoted) return
    const { memberSmokes, memberTobbacco, marriedStatus } = formOf(this.quoted)
    Object.assign(this.form, { memberSmokes, memberTobbacco, marriedStatus })
  }

  editMemberDetails(card: MemberCard) {
    this.form = formOf(card)
    this.popupMemberData = card
    this.memberPopup = true
  }

  hidePopup() {
    this.memberPopup = false
  }

  /** A member's own sum, on an individual policy. */
  selectedAmount(code: string) {
    const option = this.optionOf(code)
    if (!option) return
    if (this.isRefused(option)) return this.hidePopup()
    Object.assign(this.form, { slide: code, selectdeductSumInsured: '0' })
    this.testAge()
  }

  /** The age bands on offer; none where a date of birth is asked. */
  get bands(): AgeBand[] {
    return this.definition.bands?.(this.app, this.applicant()) ?? []
  }

  /** At each key in the date field. */
  onOtherDateChange() {
    if (this.form.memberAge.length < 10) return
    if (dateOf(this.form.memberAge)) this.app.phone.keyboard.hide()
    else this.form.memberAge = ''
    this.testAge()
  }

  async DatePick() {
    const { form } = this
    const start = isChild(this.popupMemberData?.code ?? '')
      ? new Date(now().getFullYear() - 18, 0, 1)
      : undefined
    const date = await pickDate(this.app.phone, form.memberAge, { start, latest: now() })
    if (!date) return
    form.memberAge = date
    this.testAge()
  }

  private testAge() {
    const refusal = this.ageRefusal()
    if (!refusal) return
    this.app.service.showToast(refusal)
    this.form.memberAge = ''
  }

  /** A saved member, or else the one under entry, as the rules on ages see them. */
  private applicant(card?: MemberCard) {
    const birth = card?.age ?? this.form.memberAge
    return {
      code: (card ?? this.popupMemberData)?.code ?? '',
      birth,
      years: yearsOf(birth, now()),
      option: this.optionOf(this.individual ? (card?.insuredCode ?? this.form.slide) : this.familySlide),
      self: this.membersShow[0],
      now: now(),
    }
  }

  /** Why this age cannot be insured, or not for the sum. */
  ageRefusal(card?: MemberCard): string | undefined {
    for (const rule of this.definition.ages ?? []) {
      const refusal = rule(this.applicant(card))
      if (refusal) return refusal
    }
    return undefined
  }

  /** At each key in the height field. */
  onHieghtTextChange() {
    const typed = this.form.enteredHeight
    this.heightSuggestions = heights.map(({ text }) => text).filter(text => text.startsWith(typed))
  }

  onHeightSelection(text: string) {
    this.form.enteredHeight = text
    this.heightSuggestions = []
  }

  otherFocusOut() {
    this.heightSuggestions = []
    if (!heightOf(this.form.enteredHeight)) this.form.enteredHeight = ''
  }

  saveMemberDetails({ another = false } = {}) {
    const card = this.popupMemberData
    if (!card || !this.memberPopup || !this.passes(this.definition.save, card)) return
    this.saveMemberData(card)
    this.hidePopup()
    if (!another) return
    this.addMemberClicked(card)
    this.app.service.showToast(anotherText(card.code))
  }

  private saveMemberData(card: MemberCard) {
    const { form, definition } = this
    Object.assign(card, {
      detailsSaved: true,
      PolicyType: this.PolicyTypeSelected,
      ...this.agedAs(form.memberAge),
      ...(definition.bmi && buildOf(definition.bmi, form, now())),
      ...usualAnswers(form),
      ...definition.answers?.(form),
    })
    if (this.individual) this.insureFor(card, form.slide, form.selectdeductSumInsured)
    else this.insureFor(card, this.familySlide, this.selectdeductSumInsured)
    marked(this.membersShow)
  }

  private agedAs(age: string): Partial<MemberCard> {
    const band = this.bands.find(({ ageCode }) => ageCode === age)
    if (!band) return { age, ageText: getCorrectAge(age, now()) }
    const { title, min, max } = band
    return { age, ageText: `${title} years`, min, max }
  }

  private insureFor(card: MemberCard, insuredCode: string, DeductibleDiscount: string) {
    const option = this.optionOf(insuredCode)
    const insuredAmtText = this.individual ? option?.amtSelectedTitle : ''
    Object.assign(card, option && coverOf(option), { DeductibleDiscount, insuredAmtText })
  }

  addMemberClicked(card: MemberCard) {
    this.membersShow = withAnother(this.membersShow, card)
  }

  clearMemberDetails(card: MemberCard) {
    this.clearMember = true
    this.membersShow = without(this.membersShow, card)
  }

  /** Further relations: 1 asks which, 2 gives up, 3 shows the ticked ones. */
  hideShowAddmember(step: 1 | 2 | 3) {
    if (step === 3) {
      for (const card of this.membersShow.filter(({ code }) => this.added?.includes(code))) {
        card.showFamilyMemberOnScreen = true
        card.memberSelectedOnAddmember = true
      }
    }
    this.added = step === 1 ? [] : undefined
  }

  async getBuyResultClicked() {
    if (!this.passes(this.definition.proceed)) return
    const { app, definition, clearMember, membersInsured: displayMembers } = this
    const { session, nav } = app
    // The family's sum may have changed since a member was saved.
    if (!this.individual) {
      for (const card of displayMembers) this.insureFor(card, this.familySlide, this.selectdeductSumInsured)
    }
    session.setRecord('quickQuoteMembersDetails', displayMembers)
    if (this.isOffline) {
      const loginStatus = String(session.get('pagename') === 'Login')
      await nav.push(definition.next, { loginStatus })
      return
    }
    session.setRecord('MembersShownOnforBuy', this.membersShow)
    session.setRecord('ProposerDetails', displayMembers)
    // A premium chosen for the members as they were must not come back.
    session.set('isViewPopped', '')
    await nav.push(definition.next, { displayMembers, clearMember })
  }

  /** Tells the first refusal. */
  private passes(checks: Check[], card = this.membersShow[0]): boolean {
    for (const check of checks) {
      const refusal = check(this, card)
      if (refusal === undefined) continue
      if (refusal) this.app.service.showToast(refusal)
      return false
    }
    return true
  }

  hasNetwork() {
    return this.ready('network')
  }
}
