import type { MemberCard } from '../../core/members'
import { takeOutProposer, unmarkBuyer } from '../quoting/buyer'
import { formOf, type MemberForm, usualAnswers } from './form'
import { isRelated, mark, memberCards, placesFor, titleAmong } from './members'
import { SumsPage } from './SumsPage'

/** Keeps a card in its place for each person who is insured, and for each who could be. */
export abstract class PlacesPage extends SumsPage {
  /** How many were insured when the type of the policy was changed, or quoted before this page. */
  private unselected?: number
  /** A card for each person who can be insured: those of the sale, and empty ones. */
  membersShow: MemberCard[] = []
  /** The texts of everybody's habits on this page. The review writes its own into the same cards. */
  private habits: [MemberCard, Pick<MemberCard, 'smokingText' | 'tobbaccoText'>][] = []

  override load() {
    const { sale, definition } = this
    const { individual, floater } = definition.policyTypes
    const [self] = sale.insured
    const [quoted] = sale.quoted
    if (quoted) this.unselected = sale.quoted.length
    this.wished.plan = quoted?.insuredPlanTypeText ?? ''
    this.startAs((self ?? quoted)?.PolicyType === individual ? individual : floater)
    if (self || !quoted || this.sums !== 'one') return
    const [{ insuredCode, DeductibleDiscount = '0' }] = sale.quoted
    this.selectFamilyInsuredSum(insuredCode)
    this.selectdeductSumInsured = DeductibleDiscount
  }

  /** Persons may have been taken out on the pages after this one, or insured for another sum. */
  override enter() {
    this.wished = { sum: this.familySlide, deductible: this.selectdeductSumInsured, plan: this.plan }
    for (const [card, texts] of this.habits) Object.assign(card, texts)
    unmarkBuyer(this.sale.members[0])
    this.place()
  }

  override leave() {
    // The type may follow from who is insured, and somebody may have been taken out since the last was saved.
    for (const card of this.sale.members) card.PolicyType = this.PolicyTypeSelected
    this.habits = this.membersInsured.map(card => {
      const { smokingText, tobbaccoText } = card
      return [card, { smokingText, tobbaccoText }]
    })
  }

  /** Whether this is a person of a quick quote whose details are still missing. */
  isWaiting(card: MemberCard) {
    return this.sale.quoted.includes(card)
  }

  /** What was entered for somebody. */
  answersOf(card: MemberCard): MemberForm {
    return { ...formOf(card), ...this.definition.entered?.(card) }
  }

  /** Gives a person of a quick quote a card on this page, with whatever was answered and chosen that is sold here. */
  private placeOf(quoted: MemberCard): MemberCard {
    const { definition, sale } = this
    const place = this.empty.find(isRelated(quoted))
    if (!place) return quoted
    const { insuredCode, DeductibleDiscount, ageText, Height, HeightText, PolicyType, insuredPlanTypeText } =
      quoted
    const form = this.answersOf(quoted)
    const own = Object.keys(definition.card ?? {}) as (keyof MemberCard)[]
    const option = this.optionOf(insuredCode)
    const isRefused = this.sums === 'own' && option && this.isRefused(option, place.title)
    const isOffered = this.deductiblesOf(insuredCode).some(({ code }) => code === DeductibleDiscount)
    return Object.assign(place.code === 'SELF' ? sale.members[0] : place, place, {
      ...Object.fromEntries(own.map(name => [name, quoted[name]])),
      ...usualAnswers(form, definition.statuses),
      ...definition.answers?.(form),
      ...{ ageText, Height, HeightText, PolicyType, insuredPlanTypeText },
      Weight: Number(quoted.Weight) ? quoted.Weight : '',
      insuredCode: isRefused ? '' : insuredCode,
      DeductibleDiscount: isOffered ? DeductibleDiscount : '0',
    })
  }

  private startAs(type: string) {
    this.chosenType = type
    // A sum that everybody shares under both types stays, and so does what another page asks for.
    if (!this.definition.sums) this.wished.sum = ''
    if (this.definition.sums !== 'none') this.wished.deductible = '0'
    this.sale.quoted = this.sale.quoted.map(card => this.placeOf(card))
    this.place([])
  }

  /** An empty card for each relation. */
  protected get empty(): MemberCard[] {
    const { definition, app, individual, unselected, emptyCard } = this
    return memberCards(definition.relations(app, individual, unselected) ?? [], emptyCard)
  }

  /** Arranges the cards of everybody in the sale, together with these, which are not saved yet. */
  protected place(open = this.membersShow.filter(({ detailsSaved }) => !detailsSaved)) {
    const { sale, membersShow, empty } = this
    const { members, quoted } = sale
    const [proposer] = members
    if (!proposer.detailsSaved && !this.isWaiting(proposer)) Object.assign(proposer, this.emptyCard)
    // Relations that the agent has added stay on the page.
    const shown = [...membersShow.filter(card => card.showFamilyMemberOnScreen), ...quoted]
    this.arrange(placesFor(empty, [...new Set([...members, ...quoted, ...open])]))
    this.show(shown.map(({ code }) => code))
  }

  /** Shows these cards, numbered where several have the same relation. */
  protected arrange(places: MemberCard[]) {
    const titles = places.map(card => titleAmong(places, card))
    for (const [i, card] of places.entries()) card.title = titles[i]
    mark(places)
    this.membersShow = places
  }

  /** Brings relations onto the page. */
  protected show(codes: string[] = []) {
    for (const card of this.membersShow.filter(({ code }) => codes.includes(code))) {
      card.showFamilyMemberOnScreen = true
      card.memberSelectedOnAddmember = true
    }
  }

  /** How every card starts. */
  protected get emptyCard(): Partial<MemberCard> {
    return { ShowInsurenceAmt: this.sums === 'own', ...this.definition.card }
  }

  async changePolicyType(type: string) {
    if (type === this.PolicyTypeSelected) return
    const left = this.individual ? 'Individual' : 'Family Floater'
    const { length: unselected } = this.membersInsured
    const isAgreed =
      !unselected ||
      (await this.app.ui.confirm({
        title: 'Alert',
        message: `If you opt for this Policy, the members will be unselected from the ${left} policy.`,
        cancel: 'Cancel',
        ok: 'Continue',
      }))
    if (!isAgreed) return
    this.unselected = unselected
    if (unselected) this.takeOutAll()
    this.startAs(type)
  }

  /** Takes everybody out of the policy, and forgets what was said about illnesses. */
  protected takeOutAll() {
    const { sale, definition } = this
    sale.purchase.additionalnformationDeclairation = ''
    for (const card of sale.insured.filter(({ code }) => code !== 'SELF')) sale.remove(card)
    takeOutProposer(sale.members[0], definition)
    this.membersShow = []
  }
}
