import type { PlanCard } from '../../core/records'
import type { ProposalProduct } from '../proposal/definition'

export interface ProposerDefinition {
  product: ProposalProduct
  /** Whether a plan insures children and parents only while they depend on the proposer. */
  dependantsOnly(card: PlanCard): boolean
  shows?: { nationality?: true }
  /** The app waits while a pincode is looked up. */
  waitsForCity?: true
  quietWhenUnanswered?: true
  next: string
}
