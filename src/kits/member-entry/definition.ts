import type { MasterRow, Masters, PlanRow } from '../../core/master-data'
import type { SumInsuredOption } from '../../core/sums'
import type { AgeRule } from './ages'
import type { BmiTable } from './bmi'
import type { Check } from './checks'

export interface MemberEntryDefinition {
  types: { individual: string; floater: string }
  relations(masters: Masters, individual: boolean): MasterRow[]
  plans(masters: Masters): PlanRow[]
  /** A sum that is not sold without a medical examination. */
  needsUnderwriting(option: SumInsuredOption): boolean
  ages: AgeRule[]
  bmi: BmiTable
  /** The checks before a card opens, before it is saved and before the quote, in the order in which the agent is told. */
  tap: Check[]
  save: Check[]
  proceed: Check[]
  next: string
}
