import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import type { ProposalDefinition } from '../proposal/definition'
import { nomineeOptions } from '../proposal/nominee'
import { ProposalPage } from '../proposal/ProposalPage'
import { cardSummary } from '../proposal/summary'
import { contactRefusal, insuredRefusal } from './corrections'
import { describeMember } from './describe'

export interface ReviewDefinition extends ProposalDefinition {
  /** Texts of the product's own for a member's card. */
  describe?(member: MemberCard): void
  next: string
}

interface ReviewParams {
  ProposerDetails: MemberCard[]
  planCardDetails: PlanCard
}

export type Tab = 'Policy' | 'Contact' | 'Insured'

const UNSAVED = 'Please save your changes first'
const contactKeys = ['mobile', 'address', 'address2', 'address3', 'state', 'city'] as const

/** The whole proposal once more, with a chance to correct it. One correction is open at a time. */
export abstract class ProposalReview extends ProposalPage<ReviewParams> {
  static override view = () => import('./ReviewView.vue')
  abstract override readonly definition: ReviewDefinition
  readonly kind = 'review'

  pet: Tab = 'Policy'
  /** Who is being corrected on the open tab, and the card as it was before. */
  editing?: { member: MemberCard; before: MemberCard }
  /** True while "Save & e-mail" is hidden. */
  saveandEmailHidShow = true
  /** True while the notice of a state cess is hidden. */
  KeralaCESSPopUP = true

  get proposer() {
    return this.memberDetails[0]
  }

  get summary() {
    return cardSummary(this.selectedCardArray)
  }

  /** The premium before a state cess, the cess, and the premium to pay. */
  get cess() {
    const { PreviousAmount, KeralaCess, PremWithServTax } = this.selectedCardArray.CalculatedServiceResp
    return {
      previousAmount: Math.round(Number(PreviousAmount)),
      keralaCESSAmount: Math.round(Number(KeralaCess)),
      revisedAmount: PremWithServTax,
    }
  }

  /** What the nominee of the person being corrected can be. */
  get relations(): string[] {
    const titles = nomineeOptions(this.app.data, this.memberDetails).map(({ title }) => title)
    return [...new Set([...titles, this.editing?.before.NomineeRelation ?? ''])].filter(Boolean)
  }

  override load() {
    const { session } = this.app
    this.receive(this.params.ProposerDetails, this.params.planCardDetails)
    session.set('isViewPopped', '')
    for (const member of this.memberDetails) member.isDisabled = true
    this.KeralaCESSPopUP = session.get('KeralaCESS') !== 'true'
  }

  /** Tells the agent to finish a correction first. */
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
      describe?.(member)
    }
  }

  proceedNextTab() {
    if (this.pet === 'Contact' && !this.editing) this.saveandEmailHidShow = false
    this.openTab(this.pet === 'Policy' ? 'Contact' : 'Insured')
  }

  onEditContactDetails() {
    this.onEditClick(this.proposer)
  }

  onEditClick(member: MemberCard) {
    if (!this.isLocked()) this.editing = { member, before: { ...member } }
  }

  cancelEdit() {
    if (!this.editing) return
    const { member, before } = this.editing
    this.memberDetails.splice(this.memberDetails.indexOf(member), 1, before)
    this.editing = undefined
  }

  saveContactData() {
    const { proposer } = this
    const refusal = contactRefusal(proposer)
    if (refusal) return this.app.service.showToast(refusal)
    for (const key of contactKeys) this.app.session.set(key, proposer[key] ?? '')
    this.app.session.set('email', proposer.proposerEmail ?? '')
    this.editing = undefined
  }

  saveInsuredDetails(member: MemberCard) {
    const refusal = insuredRefusal(member)
    if (refusal) return this.app.service.showToast(refusal)
    const before = this.editing?.before
    const { nominee, NomineeRelation } = member
    if (nominee !== before?.nominee || NomineeRelation !== before.NomineeRelation)
      member.nomineeInsured = false
    member.pan = member.pan?.toUpperCase()
    this.editing = undefined
  }

  async proceedVerifyPage() {
    if (!this.ready(...this.definition.product.tests) || this.isLocked()) return
    if (!(await this.sendStage1Data())) return
    this.openNext(this.definition.next, {
      memberDetails: this.memberDetails,
      planCardDetails: this.selectedCardArray,
    })
  }

  protected override emailRefusal() {
    return this.editing && UNSAVED
  }

  /** Nothing unchecked leaves the page. */
  override onBackClick() {
    if (!this.isLocked()) super.onBackClick()
  }
}
