import type { App } from '../../app/app'
import type { MemberCard } from '../../core/members'
import type { BeneficiaryRow, EnquiryRequest, PlanCard } from '../../core/records'
import type { ProposalDefinition } from '../proposal/definition'
import type { EarlyAnswers } from '../quoting/buyer'
import type { QuotedProduct } from '../quoting/product'
import type { SeriesRule } from '../quoting/series'
import type { PricedPolicy } from './answer'
import type { Limits } from './limits'

export interface BuyingDefinition
  extends ProposalDefinition,
    EarlyAnswers,
    Pick<QuotedProduct, 'sellsInstalments'> {
  /** The proposer page. */
  next: string
  /** Corrects the proposer's name while it is typed, such as to title case. */
  typedName?(text: string): string
  /** The first save and the sent quote name the customer as typed, not as registered. */
  keepsTypedName?: true
  /** What was typed into the buy popup is there again after it was closed. */
  reopensAsTyped?: true
  /** The buy popup does not open again after a return from the proposer page. */
  staysClosed?: true
}

/** Where a product's answer holds its figures, and how its cards write them. */
export interface CardRules {
  /** The property with an entry's result, and the one that individual quotes fall back to. */
  result: { key: string; individualFallback?: string }
  figures: { instalment: string; familyRate: string; grouping: 'thousands' | 'indian' }
  /** The longest term of a floater, where it is not three years; with 1, instalments are for one year too. */
  floaterYears?: 1 | 2
  /** The last touch to a floater's card: other figures, another title. */
  finishCard?(card: PlanCard, policy: PricedPolicy): PlanCard
}

/** One way to pay for an individual policy: its premiums have a tab. */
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
  /** The limits of the members' page. They also hold for sums and dates that are changed later. */
  limits: Limits
  /** Which sums insured a floater is priced for. */
  series: SeriesRule
  /** The ways to pay for an individual policy. */
  tabs: PaymentTab[]
  /** What the enquiry says of an insured person, made from what most products say. */
  row(usual: BeneficiaryRow, member: MemberCard, app: App): BeneficiaryRow
  /** The enquiry with the product's own properties. */
  finishRequest?(request: EnquiryRequest, app: App, members: MemberCard[]): object
  /** Members cannot be taken out on the page with the premiums. */
  keepsMembers?: true
  /** Each member of an individual policy can change to another sum on the page with the premiums. */
  memberSums?: true
  /** Closing the buy popup prices nothing anew. */
  keepsPremiums?: true
  /** The ids of a floater's chosen premium are kept when the app ends. */
  storesFloaterChoice?: true
}
