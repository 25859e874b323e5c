import { ServicePage } from '../../app/service-page'
import { now } from '../../core/clock'
import { dateOf, getCorrectAge } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import { pickDate } from '../../core/pick-date'
import { getSumInsuredArray, type SumInsuredOption } from '../../core/sums'
import { yearsOf } from './ages'
import { buildLoading } from './bmi'
import type { Check } from './checks'
import { deductibles } from './deductibles'
import type { MemberEntryDefinition } from './definition'
import { formOf, type MemberForm, marriedStatusArray } from './form'
import { heightOf, heights, typedHeight } from './height'
import { anotherText, insured, isChild, marked, memberCards, withAnother, without } from './members'

interface MemberEntryParams {
  /** A quote made before signing in; its members come first. */
  preLoginData?: MemberCard[][]
  preLoginQuickQuoteData?: MemberCard[][]
}

const UNDERWRITING =
  'Regret we cannot process proposal further on app as it requires medical underwriting. Please contact our nearest Branch office.'

/** Asks who is to be insured, and for how much. */
export abstract class MemberEntryPage extends ServicePage<MemberEntryParams> {
  static override view = () => import('./MemberEntryView.vue')
  abstract readonly definition: MemberEntryDefinition

  PolicyTypeSelected = ''
  /** A card for each person who can be insured. */
  membersShow: MemberCard[] = []
  /** The family's sum insured and deductible, on a floater. */
  familySlide = ''
  selectdeductSumInsured = '0'
  /** Somebody was taken out again: the pages after this one must not fill in that person's details. */
  clearMember = false

  /** The card under entry; its form is a draft. */
  popupMemberData?: MemberCard
  form!: MemberForm
  heightSuggestions: string[] = []
  /** The relations ticked to come onto the page, while these are asked. */
  added?: string[]

  override load() {
    this.startAs(this.definition.types.floater)
    const { session } = this.app
    if (session.get('familysumQQ') === 'true')
      this.selectFamilyInsuredSum(session.get('familySumAmtQQ') ?? '')
  }

  private startAs(type: string) {
    this.PolicyTypeSelected = type
    this.familySlide = ''
    this.selectdeductSumInsured = '0'
    const masters = this.app.data?.Masters
    const relations = masters ? this.definition.relations(masters, this.individual) : []
    this.membersShow = memberCards(relations, { ShowInsurenceAmt: this.individual })
  }

  get individual() {
    return this.PolicyTypeSelected === this.definition.types.individual
  }

  get membersInsured() {
    return insured(this.membersShow)
  }

  // Sums insured

  private get plans() {
    return this.app.data ? this.definition.plans(this.app.data.Masters) : []
  }

  get sumInsuredOptions(): SumInsuredOption[] {
    const { session } = this.app
    const isLimited = session.get('Ispos') === 'true' && session.get('posVerification') === 'Y'
    return getSumInsuredArray(this.plans).slice(0, isLimited ? 2 : undefined)
  }

  /** Nobody can have more than the proposer, nor much less. */
  choices(code: string): SumInsuredOption[] {
    const options = this.sumInsuredOptions
    const [self] = this.membersInsured
    if (code === 'SELF' || !self) return options
    const highest = options.findIndex(({ sicode }) => sicode === self.insuredCode)
    return options.slice(Math.max(0, highest - 2), highest + 1)
  }

  get familyOption() {
    return this.optionOf(this.familySlide)
  }

  private optionOf(code: string) {
    return this.sumInsuredOptions.find(({ sicode }) => sicode === code)
  }

  deductiblesOf(code: string) {
    return deductibles(this.plans, code)
  }

  selectFamilyInsuredSum(code: string) {
    const option = this.optionOf(code)
    const isRefused = option && this.definition.needsUnderwriting(option)
    if (isRefused) this.app.service.showToast(UNDERWRITING)
    this.familySlide = option && !isRefused ? code : ''
    this.selectdeductSumInsured = '0'
  }

  /** A member's own sum, on an individual policy. */
  selectedAmount(code: string) {
    const option = this.optionOf(code)
    if (option && this.definition.needsUnderwriting(option)) {
      this.hidePopup()
      this.app.service.showToast(UNDERWRITING)
      return
    }
    Object.assign(this.form, { slide: code, selectdeductSumInsured: '0' })
    this.testAge()
  }

  async changePolicyType(type: string) {
    if (type === this.PolicyTypeSelected) return
    const left = this.individual ? 'Individual' : 'Family Floater'
    const isAgreed =
      !this.membersInsured.length ||
      (await this.app.ui.confirm({
        title: 'Alert',
        message: `If you opt for this Policy, the members will be unselected from the ${left} policy.`,
        cancel: 'Cancel',
        ok: 'Continue',
        persistent: true,
      }))
    if (isAgreed) this.startAs(type)
  }

  // The form of one member

  fillData(card: MemberCard) {
    if (!this.passes(this.definition.tap, card)) return
    this.open(card)
    const [quoted] = (this.params.preLoginQuickQuoteData ?? this.params.preLoginData)?.[0] ?? []
    if (card.code !== 'SELF' || !quoted) return
    this.form.memberSmokes = quoted.smoking === true
    this.form.marriedStatus = quoted.maritalStatus
  }

  editMemberDetails(card: MemberCard) {
    this.open(card)
  }

  private open(card: MemberCard) {
    this.popupMemberData = card
    this.form = formOf(card)
    this.heightSuggestions = []
  }

  hidePopup() {
    this.popupMemberData = undefined
  }

  /** At each key in the date field. */
  onOtherDateChange() {
    if (this.form.memberAge.length < 10) return
    if (!dateOf(this.form.memberAge)) this.form.memberAge = ''
    else this.app.phone.keyboard.hide()
    this.testAge()
  }

  async DatePick() {
    const { form } = this
    const year = now().getFullYear() - 25
    const limits = isChild(this.popupMemberData?.code ?? '')
      ? { start: new Date(year, 0, 1), earliest: new Date(year, 0, 1) }
      : { start: new Date(1985, 0, 1), earliest: new Date(1900, 0, 1) }
    const date = await pickDate(this.app.phone, form.memberAge, { ...limits, latest: now() })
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

  /** Why somebody of this age cannot have the sum; by itself it looks at the form. */
  ageRefusal(code = this.popupMemberData?.code ?? '', birth = this.form.memberAge): string | undefined {
    const option = this.individual ? this.optionOf(this.form.slide) : this.familyOption
    const applicant = { code, years: yearsOf(birth, now()), option }
    for (const rule of this.definition.ages) {
      const refusal = rule(applicant)
      if (refusal) return refusal
    }
    return undefined
  }

  /** At each key in the height field. */
  onHieghtTextChange() {
    this.form.enteredHeight = typedHeight(this.form.enteredHeight)
    this.heightSuggestions = heights
      .map(({ text }) => text)
      .filter(text => text.startsWith(this.form.enteredHeight))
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
    if (!card || !this.passes(this.definition.save, card)) return
    this.saveMemberData(card)
    this.hidePopup()
    if (!another) return
    this.addMemberClicked(card)
    this.app.service.showToast(anotherText(card.code))
  }

  protected saveMemberData(card: MemberCard) {
    const { form, individual } = this
    const height = heightOf(form.enteredHeight)
    const Height = height?.val ?? ''
    Object.assign(card, {
      detailsSaved: true,
      PolicyType: this.PolicyTypeSelected,
      age: form.memberAge,
      ageText: getCorrectAge(form.memberAge, now()),
      Height,
      HeightText: height?.filledText ?? '',
      Weight: `${Number(form.personWt)}`,
      smoking: form.memberSmokes,
      smokingText: form.memberSmokes ? 'Smoking' : '',
      maritalStatus: form.marriedStatus,
      maritalCode: marriedStatusArray.find(({ code }) => code === form.marriedStatus)?.maritalCode ?? 'S',
      ...buildLoading(this.definition.bmi, yearsOf(form.memberAge, now()), Height, form.personWt),
    })
    if (individual) this.insureFor(card, form.slide, form.selectdeductSumInsured)
    else this.insureFor(card, this.familySlide, this.selectdeductSumInsured)
    marked(this.membersShow)
  }

  /** The plan goes with the sum. */
  private insureFor(card: MemberCard, insuredCode: string, DeductibleDiscount: string) {
    const option = this.optionOf(insuredCode)
    Object.assign(card, {
      insuredCode,
      DeductibleDiscount,
      insuredAmtText: this.individual ? option?.amtSelectedTitle : '',
      insuredPlanTypeCode: option?.plancode,
      insuredPlanTypeText: option?.title.toUpperCase(),
    })
  }

  // The cards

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
      for (const card of this.membersShow) {
        if (!this.added?.includes(card.code)) continue
        card.showFamilyMemberOnScreen = true
        card.memberSelectedOnAddmember = true
      }
    }
    this.added = step === 1 ? [] : undefined
  }

  // The quote

  async getBuyResultClicked() {
    const { definition, familySlide, individual, membersShow, app } = this
    if (!this.passes(definition.proceed)) return
    const displayMembers = this.membersInsured
    if (!individual) {
      for (const card of displayMembers) this.insureFor(card, familySlide, this.selectdeductSumInsured)
    }
    app.session.setRecord('quickQuoteMembersDetails', displayMembers)
    app.session.setRecord('MembersShownOnforBuy', membersShow)
    app.session.setRecord('ProposerDetails', displayMembers)
    // A premium that was chosen for the members as they were must not come back.
    app.session.set('isViewPopped', '')
    await app.nav.push(definition.next, { displayMembers, clearMember: this.clearMember })
  }

  isOnline() {
    return this.ready('network')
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
}
