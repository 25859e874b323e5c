import type { App } from '../../app/app'
import type { MemberCard } from '../../core/members'
import type { SumInsuredOption } from '../../core/sums'
import type { QuotedProduct } from '../quoting/product'
import type { SeriesRule } from '../quoting/series'
import type { TermRule } from './terms'

export interface QuickQuoteDefinition extends QuotedProduct {
  /**
   * What the members pay for a year, before tax: all for the sum insured `option`, or without it each for their own.
   * Undefined where somebody has no rate.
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
  /** Members can be taken out on the page with the premiums, but not change their sums insured; absent: the reverse. */
  removesMembers?: true
  /** The page of the sale in which the quote goes on. */
  buyPage: string
}

/** For `admits`, where one plan insures small families only. */
export const upTo =
  (most: number, plan: string) =>
  (members: MemberCard[]): boolean =>
    members.length <= most || members[0].insuredPlanTypeText !== plan
