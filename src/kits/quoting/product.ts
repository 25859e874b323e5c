import type { InstalmentRow, Masters, PlanRow } from '../../core/master-data'
import type { SumInsuredOption } from '../../core/sums'

/** What all quote pages of a product have in common. */
export interface QuotedProduct {
  policyTypes: { individual: string; floater: string }
  plans(masters: Masters): PlanRow[]
  instalments(masters: Masters): InstalmentRow[]
  /** Sums that the app quotes, but never sells. */
  needsExamination(option: SumInsuredOption): boolean
}
