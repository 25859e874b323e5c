import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import type { ProposalProduct } from '../proposal/definition'
import { ProposalPage } from '../proposal/ProposalPage'
import { contactFailure, insuredFailure } from './corrections'
import { cardSummary, describeMember } from './summary'

export interface ReviewDefinition {
  product: ProposalProduct
  /** The policy type of an individual policy. */
  individual: string
  group(amount: string | number): string | null
  thirdGender: string
  /** Texts of the product's own for a member's card. */
  describe?(member: MemberCard): void
  quietWhenUnanswered?: true
  next: string
}

interface ReviewParams {
  ProposerDetails: MemberCard[]
  planCardDetails: PlanCard
}

export type Tab = 'Policy' | 'Contact' | 'Insured'

const contactKeys = ['mobile', 'address', 'address2', 'address3', 'state', 'city'] as const

/** The whole proposal once more, with a chance to correct it. One correction is open at a time. */
export abstract class ProposalReview extends ProposalPage<ReviewParams> {
  static override view = () => import('./ReviewView.vue')
  abstract override readonly definition: ReviewDefinition
  readonly kind = 'review'

  pet: Tab = 'Policy'
  /** The contact or the member whose details are being corrected. */
  editing?: 'contact' | MemberCard
  /** True while "Save & e-mail" is hidden. */
  saveandEmailHidShow = true
  /** True while the notice of a state cess is hidden. */
  KeralaCESSPopUP = true

  get summary() {
    const { individual, group } = this.definition
    return cardSummary(this.selectedCardArray, this.memberDetails[0].PolicyType === individual, group)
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

  override load() {
    const { session } = this.app
    this.receive(this.params.ProposerDetails, this.params.planCardDetails)
    session.set('isViewPopped', '')
    for (const member of this.memberDetails) member.isDisabled = true
    this.KeralaCESSPopUP = session.get('KeralaCESS') !== 'true'
  }

  /** Tells the agent to finish a correction first. */
  private get isLocked() {
    if (this.editing) this.app.service.showToast('Please save your changes first')
    return !!this.editing
  }

  openTab(tab: Tab) {
    if (this.isLocked) return
    this.pet = tab
    if (tab !== 'Insured') return
    const { thirdGender, describe } = this.definition
    for (const member of this.memberDetails) {
      describeMember(member, this.memberDetails[0], thirdGender)
      describe?.(member)
    }
  }

  proceedNextTab() {
    if (this.pet === 'Contact' && !this.editing) this.saveandEmailHidShow = false
    this.openTab(this.pet === 'Policy' ? 'Contact' : 'Insured')
  }

  onEditContactDetails() {
    if (!this.isLocked) this.editing = 'contact'
  }

  saveContactData() {
    const [proposer] = this.memberDetails
    const failure = contactFailure(proposer)
    if (failure) return this.app.service.showToast(failure)
    for (const key of contactKeys) this.app.session.set(key, proposer[key] ?? '')
    this.app.session.set('email', proposer.proposerEmail ?? '')
    this.editing = undefined
  }

  onEditClick(member: MemberCard) {
    if (!this.isLocked) this.editing = member
  }

  saveInsuredDetails(member: MemberCard) {
    const failure = insuredFailure(member)
    if (failure) return this.app.service.showToast(failure)
    this.editing = undefined
  }

  async proceedVerifyPage() {
    if (!this.ready(...this.definition.product.tests) || this.isLocked) return
    if (!(await this.sendStage1Data())) return
    this.openNext(this.definition.next, {
      memberDetails: this.memberDetails,
      planCardDetails: this.selectedCardArray,
    })
  }

  protected override emailRefusal() {
    return this.editing && 'Please save your changes first'
  }
}
