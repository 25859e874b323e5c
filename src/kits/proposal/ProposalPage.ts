import { SavingPage } from './SavingPage'

/** A page after the premiums. All of them work on the cards and the premium of the same purchase. */
export abstract class ProposalPage<Params extends object = object> extends SavingPage<Params> {
  /** The insured persons, the proposer first. */
  get memberDetails() {
    return this.sale.members
  }
  /** The chosen plan. */
  get selectedCardArray() {
    return this.sale.purchase.premium
  }

  protected get lists() {
    return { members: this.memberDetails, card: this.selectedCardArray }
  }
}
