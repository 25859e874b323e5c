import { figure } from '../../core/amounts'
import { now } from '../../core/clock'
import { type MemberCard, writeEmail } from '../../core/members'
import { pickDate } from '../../core/pick-date'
import { appointeeRelationCheck, type RelationOption } from '../../core/relations'
import type { Refusal } from '../../ui/ui'
import type { BirthField } from '../nominee/NomineePage'
import type { ProposalDefinition, ProposalProduct } from '../proposal/definition'
import { nomineeOptions, relationOf } from '../proposal/nominee'
import { ProposalPage } from '../proposal/ProposalPage'
import { isWithoutDeductible } from '../proposal/priced'
import { isAbovePanLimit } from '../proposer/checks'
import type { QuotedProduct } from '../quoting/product'
import { Correction } from './Correction'
import { contactRefusal, insuredRefusal } from './checks'
import { describeMember } from './describe'
import { type Facts, factsOfChoices, factsOfInsured, factsOfPolicy } from './facts'

export interface ReviewDefinition extends ProposalDefinition {
  /** Texts of the product's own for a member's card. */
  describe?(member: MemberCard, product: ProposalProduct): void
  /** The insured persons are shown, but cannot be corrected. */
  withoutCorrections?: true
  /** City and state can be corrected too: nothing is priced by them. */
  correctsCity?: true
  /** Whether corrections ask for the proposer's PAN; absent: only for a high premium, which requires it. */
  pan?: 'required' | 'optional'
  /** The product whose choices beside the premiums are shown. */
  quoted?: QuotedProduct
  next: string
}

export type Tab = 'Policy' | 'Contact' | 'Insured'
const UNSAVED = 'Please save your changes first'

/** The whole proposal once more, with a chance to correct it. One correction is open at a time. */
export abstract class ProposalReview extends ProposalPage {
  static override view: typeof ProposalPage.view = () => import('./ReviewView.vue')
  abstract override readonly definition: ReviewDefinition
  readonly kind = 'review'

  pet: Tab = 'Policy'
  /** The correction that is open. */
  editing?: Correction
  private isCorrected = false
  /** True while the notice of a state cess is hidden. */
  KeralaCESSPopUP = true

  get proposer() {
    return this.memberDetails[0]
  }

  /** This page saves corrections itself, so that they are not lost if the sale is left on the next one. */
  protected override get savesLater() {
    return super.savesLater && !this.isCorrected
  }

  /** The first tab. */
  get policyFacts(): Facts {
    const { app, definition, selectedCardArray: card, memberDetails: members } = this
    const { quoted } = definition
    return factsOfPolicy(card, members, quoted && factsOfChoices(app, quoted, card, members))
  }

  /** Who has a card on the last tab. */
  get shownMembers(): MemberCard[] {
    return this.memberDetails
  }

  /** One card of the last tab. */
  insuredFacts(member: MemberCard): Facts {
    const facts = factsOfInsured(member)
    const isWithout = isWithoutDeductible(this.definition.product, this.selectedCardArray)
    return isWithout ? { ...facts, Deductible: '' } : facts
  }

  /** The premium before a state cess, the cess, and the premium to pay. */
  get cess() {
    const { PreviousAmount, KeralaCess, PremWithServTax } = this.selectedCardArray.CalculatedServiceResp
    return {
      previousAmount: Math.round(figure(PreviousAmount)),
      keralaCESSAmount: Math.round(figure(KeralaCess)),
      revisedAmount: PremWithServTax,
    }
  }

  private get needsPan() {
    const { pan } = this.definition
    return pan ? pan === 'required' : isAbovePanLimit(this.selectedCardArray)
  }
  /** Whether a person's PAN can be corrected beside the nominee. */
  correctsPan({ title }: MemberCard) {
    return title === 'Self' && (this.definition.pan === 'optional' || this.needsPan)
  }

  get appointees() {
    return appointeeRelationCheck(this.app.data)
  }

  /** The relations on offer for an insured person's nominee. */
  protected relationsOf(member: MemberCard): RelationOption[] {
    return nomineeOptions(this.definition.product, this.app.data, this.memberDetails, member)
  }

  /** The relations on offer for the nominee who is being corrected. */
  get relations(): string[] {
    if (!this.editing) return []
    const { definition, memberDetails, proposer } = this
    const { member, before } = this.editing
    const titles = this.relationsOf(member).map(({ title }) => title)
    // The proposer can be named again after somebody else: to a father-in-law as "Daughter-In-Law".
    if (member !== proposer) titles.push(relationOf(definition.product, memberDetails, proposer, member))
    return [...new Set([...titles, before.NomineeRelation ?? ''])].filter(Boolean)
  }

  override load() {
    for (const member of this.memberDetails) member.isDisabled = true
    this.KeralaCESSPopUP = this.app.session.get('KeralaCESS') !== 'true'
  }

  /** Whether a correction is open. The agent is told to finish it first. */
  private isLocked(): boolean {
    if (this.editing) this.app.service.showToast(UNSAVED)
    return !!this.editing
  }

  openTab(tab: Tab) {
    if (this.isLocked()) return
    this.pet = tab
    if (tab !== 'Insured') return
    const { product, describe } = this.definition
    for (const member of this.memberDetails) {
      describeMember(member, this.proposer, product)
      describe?.(member, product)
    }
  }

  proceedNextTab() {
    this.openTab(this.pet === 'Policy' ? 'Contact' : 'Insured')
  }

  onEditContactDetails() {
    this.onEditClick(this.proposer)
  }

  onEditClick(member: MemberCard) {
    if (!this.isLocked()) this.editing = new Correction(member, this.definition.product, this.sale)
  }

  cancelEdit() {
    if (!this.editing) return
    const { member, before } = this.editing
    for (const name of Object.keys(member)) delete (member as Partial<MemberCard>)[name as keyof MemberCard]
    Object.assign(member, before)
    this.editing = undefined
  }

  saveContactData() {
    const { proposer } = this
    const refusal = contactRefusal(proposer)
    if (refusal) return this.app.service.showToast(refusal)
    writeEmail(proposer, proposer.proposerEmail ?? '')
    this.app.session.setAll({ email: proposer.proposerEmail, mobile: proposer.mobile })
    this.closeCorrected()
  }

  async pickNomineeDate(field: BirthField = 'nomineeDate') {
    const nominee = this.editing?.nominee
    if (!nominee) return
    const date = await pickDate(this.app.phone, nominee[field] ?? '', { latest: now() })
    nominee[field] = date ?? nominee[field] ?? ''
  }

  saveInsuredDetails(member: MemberCard) {
    const refusal = this.correctionRefusal(member) ?? this.editing?.refusal()
    if (refusal) return this.app.service.showToast(refusal)
    this.editing?.write()
    member.pan = member.pan?.toUpperCase()
    this.closeCorrected()
  }

  private closeCorrected() {
    this.editing = undefined
    this.isCorrected = true
  }

  /** Why a person's corrected details cannot be saved. */
  protected correctionRefusal(member: MemberCard): Refusal | undefined {
    return insuredRefusal(member, this.needsPan)
  }

  async proceedVerifyPage() {
    if (!this.ready('token', 'network') || this.isLocked()) return
    if (!(await this.sendStage1Data())) return
    await this.openNext(this.definition.next)
  }

  protected override emailRefusal() {
    return this.editing && UNSAVED
  }

  /** Nothing unchecked leaves the page. */
  override onBackClick() {
    if (!this.isLocked()) super.onBackClick()
  }
}
