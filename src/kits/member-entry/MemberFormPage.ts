import { now } from '../../core/clock'
import { dateOf, getCorrectAge } from '../../core/dates'
import type { AgeBand } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import { pickDate } from '../../core/pick-date'
import { asRefusal, type Fault, refusalOf } from '../../core/refusals'
import { ageRefusal, type Person, yearsOf } from './ages'
import { buildOf } from './bmi'
import type { Check } from './check'
import { usualDates } from './dates'
import { type MemberForm, usualAnswers } from './form'
import { heightOf, heights } from './height'
import { mark, ranked } from './members'
import { PlacesPage } from './PlacesPage'

/** Asks for the details of one person. They reach the card when they are saved. */
export abstract class MemberFormPage extends PlacesPage {
  memberPopup = false
  /** The card of the person whose details are being entered. */
  popupMemberData?: MemberCard
  form!: MemberForm

  editMemberDetails(card: MemberCard) {
    this.form = this.answersOf(card)
    const { familySlide: slide, selectdeductSumInsured } = this
    if (this.sums !== 'own') Object.assign(this.form, { slide, selectdeductSumInsured })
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
    if (this.isRefused(option, this.popupMemberData?.title)) return this.hidePopup()
    Object.assign(this.form, { slide: code, selectdeductSumInsured: '0' })
    if (!this.canHaveSubLimit) this.form.optSubLimitToggle = false
    this.testAge()
  }

  /** The age bands on offer; none where a date of birth is asked. */
  get bands(): AgeBand[] {
    return this.bandsOf()
  }

  /** The age bands for a saved member, or else for the one under entry. */
  bandsOf(card?: MemberCard): AgeBand[] {
    return this.definition.bands?.(this.app, this.person(card)) ?? []
  }

  /** At each key in the date field. */
  onOtherDateChange() {
    if (this.form.memberAge.length < 10) return
    if (!dateOf(this.form.memberAge)) return this.refuseAge('Please enter valid Date of Birth.')
    this.app.phone.keyboard.hide()
    this.testAge()
  }

  async DatePick() {
    const { form } = this
    const limits = (this.definition.dates ?? usualDates)(this.person())
    const date = await pickDate(this.app.phone, form.memberAge, limits)
    if (!date) return
    form.memberAge = date
    this.testAge()
  }

  private testAge() {
    const refusal = this.ageRefusal()
    if (refusal) this.refuseAge(refusal)
  }

  private refuseAge(toast: string) {
    this.app.service.refuseEntry(this.form, 'memberAge', toast)
  }

  /** What the rules on ages need to know of a saved member, or else of the one under entry. */
  private person(card?: MemberCard): Person {
    const { form, individual, membersShow, popupMemberData } = this
    const [sum, deductible] = card
      ? [card.insuredCode, card.DeductibleDiscount]
      : [form.slide, form.selectdeductSumInsured]
    return {
      code: (card ?? popupMemberData)?.code ?? '',
      option: this.optionOf(sum),
      deductible: deductible ?? '0',
      individual,
      self: membersShow[0],
      now: now(),
    }
  }

  /** The age of the person under entry. An age band counts as its lowest age. */
  get years(): number {
    const { memberAge } = this.form
    return this.bands.find(({ ageCode }) => ageCode === memberAge)?.min ?? yearsOf(memberAge, now())
  }

  /** Why this age cannot be insured, or not for the sum. */
  ageRefusal(card?: MemberCard, rules = this.definition.ages): string | undefined {
    const birth = card?.age ?? this.form.memberAge
    const years = card ? (card.min ?? yearsOf(birth, now())) : this.years
    return ageRefusal(rules, { ...this.person(card), birth, years })
  }

  get heightSuggestions() {
    return heights.map(({ text }) => text).filter(text => text.startsWith(this.form.enteredHeight))
  }

  otherFocusOut() {
    const { enteredHeight } = this.form
    if (!enteredHeight || heightOf(enteredHeight)) return
    this.app.service.refuseEntry(this.form, 'enteredHeight', 'Please enter valid height')
  }

  /** From here on the person is insured, on every page of the sale. */
  protected saveMemberData(card: MemberCard) {
    const { form, definition, sale } = this
    sale.quoted = sale.quoted.filter(person => person !== card)
    this.insureFor(card, form.slide, form.selectdeductSumInsured)
    Object.assign(card, {
      detailsSaved: true,
      ...this.agedAs(form.memberAge),
      ...(definition.bmi && buildOf(definition.bmi, form, this.years)),
      ...usualAnswers(form, definition.statuses),
      ...definition.answers?.(form),
    })
    // Only a nationality that is not on the list has a name, typed on the proposer's page.
    if (card.othersNationality && form.proposerNationality !== 'O') card.othersNationality = ''
    const others = this.membersShow.filter(({ code, detailsSaved }) => code !== 'SELF' && detailsSaved)
    sale.insure(ranked(others))
    mark(this.membersShow)
  }

  private agedAs(age: string): Partial<MemberCard> {
    const band = this.bands.find(({ ageCode }) => ageCode === age)
    if (!band) return { age, ageText: getCorrectAge(age, now()) }
    const { title, min, max } = band
    return { age, ageText: `${title} years`, min, max }
  }

  /** High sums are not sold with a sub-limit. */
  get canHaveSubLimit() {
    return (this.optionOf(this.form.slide)?.suminsured ?? 0) <= 1e6
  }

  /** Occupations to choose from, where they are asked. */
  get occupations() {
    const rows = this.app.data?.Masters.PA_Occupation ?? []
    return rows.map(({ OccupationCode, occupationName }) => ({ code: OccupationCode, title: occupationName }))
  }

  /** Whether all checks pass. Else the agent is told the first refusal, at `field` where it names no control. */
  protected passes(checks: Check[], card = this.membersShow[0], field = 'insured'): boolean {
    for (const check of checks) {
      const refusal = check(this, card)
      if (refusal === undefined) continue
      if (refusal) this.app.service.showToast({ field, ...asRefusal(refusal) })
      return false
    }
    return true
  }

  /** The same for the open sheet, which also marks its other empty fields. */
  protected isComplete(card: MemberCard): boolean {
    const faults = this.definition.save.map((check): Fault => {
      const refusal = check(this, card)
      const { toast, field } = asRefusal(refusal ?? '')
      return [refusal, toast, field]
    })
    const refusal = refusalOf(faults, this.form)
    if (refusal) this.app.service.showToast(refusal)
    return !refusal
  }

  hasNetwork() {
    return this.ready('network')
  }
}
