import type { App } from '../../app/app'
import type { MemberCard } from '../../core/members'
import type { SumInsuredOption } from '../../core/sums'
import type { QuotedProduct } from '../quoting/product'
import type { SeriesRule } from '../quoting/series'
import type { TermRule } from './terms'

export interface QuickQuoteDefinition extends QuotedProduct {
  /**
   * What the members pay for a year, before tax: each at the own sum insured, or the family at one. Undefined
   * where somebody has no rate.
   */
  yearly(members: MemberCard[], app: App, option?: SumInsuredOption): number | undefined
  /** Discounts, loadings and roundings other than the usual ones. */
  termRule?: TermRule
  /** Which sums insured of its plan a family is shown. */
  series: SeriesRule
  /** Whether the plan insures this family. */
  admits?(members: MemberCard[]): boolean
  /** Point-of-sale agents see no more than two sums insured. */
  agentLimit?: true
  /** Beside the premiums members can be taken out, and keep their sums insured; absent: the other way round. */
  removesMembers?: true
  /** Takes the quote over. */
  buyPage: string
}

/** For the plan that insures small families only. */
export const upTo =
  (most: number, plan: string) =>
  (members: MemberCard[]): boolean =>
    members.length <= most || members[0].insuredPlanTypeText !== plan
