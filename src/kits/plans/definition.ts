import type { AppService } from '../../core/AppService'
import type { MemberCard } from '../../core/members'
import type { BeneficiaryRow, EnquiryRequest } from '../../core/records'
import type { ProposalDefinition } from '../proposal/definition'
import type { QuotedProduct } from '../quoting/product'
import type { SeriesRule } from '../quoting/series'

export interface BuyingDefinition extends ProposalDefinition {
  /** The proposer page. */
  next: string
  /** The proposer's name as it is written while it is typed. */
  typedName?(text: string): string
}

/** Where a product's answer holds its figures, and how its cards write them. */
export interface CardRules {
  /** The member with an entry's result, and the one that individual quotes fall back to. */
  result: { key: string; individualFallback?: string }
  figures: { instalment: string; familyRate: string; grouping: 'thousands' | 'indian' }
}

/** One way to pay: a tab among the individual cards. */
export interface PaymentTab {
  pet: string
  title: string
  /** As the back end names it. */
  code: string
  /** As the cards carry it. */
  cardText: string
}

export interface PlanDefinition extends QuotedProduct, BuyingDefinition, CardRules {
  enquiryPath: string
  /** Which sums insured a floater is priced for. */
  series: SeriesRule
  /** The ways to pay for an individual policy. */
  tabs: PaymentTab[]
  /** What the enquiry says of an insured person, made from what most products say. */
  row(usual: BeneficiaryRow, member: MemberCard, service: AppService): BeneficiaryRow
  /** The enquiry with the product's own members. */
  finishRequest?(request: EnquiryRequest): object
  /** Each member of an individual policy can change to another sum beside the premiums. */
  memberSums?: true
  /** Why these members cannot change to a plan. */
  planRefusal?(plan: string, members: MemberCard[]): string | undefined
  /** The ids of a floater's chosen premium outlive the run. */
  storesFloaterChoice?: true
}
