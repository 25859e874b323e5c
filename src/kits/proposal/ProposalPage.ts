import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import { SavingPage } from './SavingPage'

/** A page after the premiums: it works on the lists of the page before, and hands them on in both directions. */
export abstract class ProposalPage<Params extends object = object> extends SavingPage<Params> {
  /** The insured persons, the proposer first. */
  memberDetails: MemberCard[] = []
  /** The chosen plan. */
  selectedCardArray!: PlanCard

  protected get lists() {
    return { members: this.memberDetails, card: this.selectedCardArray }
  }

  /** Takes over the lists of the page before, or those of the session after a way back; tells whether it was one. */
  protected receive(members: MemberCard[], card: PlanCard): boolean {
    const { returned } = this
    const { session } = this.app
    this.memberDetails = (returned && session.record<MemberCard[]>('ProposerDetails')) || members
    this.selectedCardArray = (returned && session.record<PlanCard>('planCardDetails')) || card
    return returned
  }

  /** After a way back, the page goes on with the lists of the one it comes from. */
  override enter() {
    this.receive(this.memberDetails, this.selectedCardArray)
  }

  override onBackClick() {
    this.keepLists()
    this.app.session.set('isViewPopped', 'true')
    this.app.nav.pop()
  }
}
