import type { App } from '../../app/app'
import type { MemberCard } from '../../core/members'
import type { BeneficiaryRow, ClientNode, PlanCard } from '../../core/records'

/** The pages that save a proposal, in their order. */
export type PageKind = 'quote' | 'proposer' | 'nominee' | 'review' | 'declaration' | 'confirmation'

/** What a page knows when it saves. */
export interface Proposal {
  app: App
  kind: PageKind
  card: PlanCard
  /** The insured persons, the proposer first, with all that the pages have written into their cards. */
  members: MemberCard[]
  now: Date
  /** Messages by WhatsApp, and no printed policy. */
  consents?: { termsConditionFive: boolean; termsConditionSix: boolean }
  adhaar?: string
}

/** How a product's proposals differ from all others. */
export interface ProposalProduct {
  savePath: string
  /** The product's word for gender "T". */
  thirdGender: string
  /** Before Proceed on the nominee, review and declaration pages. */
  tests: ('token' | 'network')[]
  salutation: {
    /** Pages that salute a third gender "MX" rather than "MR". */
    MX: PageKind[]
    /** Marital statuses of women saluted "MS" in the end, rather than "MRS". */
    MS: string[]
  }
  /** The other members' cards name the proposer's appointee too. */
  appointeeOnEveryCard?: true
  /** The partner of a third-gender proposer counts as one too. */
  thirdGenderPartner?: true
  /** The proposer's record, made from the one that most products send. */
  client?(usual: ClientNode, proposal: Proposal): ClientNode
  /** An insured person's row, made from the one that most products send; `inList`: several persons were priced. */
  row?(usual: BeneficiaryRow, proposal: Proposal, card: MemberCard, inList: boolean): BeneficiaryRow
}

/** What every page that saves a proposal is told by its product. */
export interface ProposalDefinition {
  product: ProposalProduct
  /** An e-proposal without any answer shows nothing. */
  quietWhenUnanswered?: true
}
