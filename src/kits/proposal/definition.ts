import type { App } from '../../app/app'
import type { DateClass } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import type { marriedStatusArray } from '../../core/people'
import type { BeneficiaryRow, ClientNode, PlanCard, ProceedRequest } from '../../core/records'
import type { Contact } from './contact'

/** The pages that save a proposal, in their order. */
export type PageKind = 'quote' | 'proposer' | 'nominee' | 'review' | 'declaration' | 'confirmation'

/** What a page knows when it saves. */
export interface Proposal {
  app: App
  kind: PageKind
  card: PlanCard
  /** The insured persons, the proposer first, with all that the pages have written into their cards. */
  members: MemberCard[]
  /** Whom the buy popup names; absent: the proposer, as the card says. */
  contact?: Contact
  now: Date
  /** Whether the customer agrees to messages by WhatsApp (five), and to have no printed policy (six). */
  consents?: { termsConditionFive: boolean; termsConditionSix: boolean }
  adhaar?: string
  /** A saved proposal is taken up again: its cards hold the nominees, which the proposer page sends too. */
  resumed?: boolean
}

/** Where an insured person's row comes from. */
export interface RowSources {
  /** The person's card. */
  card: MemberCard
  /** The person as priced. */
  priced: BeneficiaryRow
  /** The price came as a list of persons. */
  inList: boolean
}

/** How a product's proposals differ from all others. */
export interface ProposalProduct {
  /** The product as the agent knows it. */
  title: string
  /** Which pages have "Save & e-mail"; absent: all. */
  emails?(kind: PageKind): boolean
  /** The dashboard cannot continue its proposals, so an agent who has e-mailed one stays on the page. */
  notResumed?: true
  /** The usual payment, for products whose first one may be higher; absent: the premium to pay. */
  onePayment?(card: PlanCard): string | undefined
  /** The service that saves a page. `emailed`: the proposal is e-mailed next. */
  savePath(kind: PageKind, emailed?: boolean): string
  /** What sends the customer the saved proposal, where it is not the common service. */
  eProposalPath?(kind: PageKind): string | undefined
  /** The stages at which pages save, where they are not the usual ones. */
  stages?: Partial<Record<PageKind, string>>
  /** The pages whose saves give the id that payments name; absent: the proposer page alone. */
  identifiedBy?: PageKind[]
  /** The page whose save leads to sign-in at once where the session is over; all others wait for an OK. */
  signsInFrom?: PageKind
  /**
   * How buyers are checked with the KYC registry. "none": not at all; "plain": by a service with open answers, which
   * leave an entered gender as it is; absent: by one with enciphered answers.
   */
  kyc?: 'plain' | 'none'
  /** The quotation's reference goes out beside the registry's number too; absent: only in its place. */
  keepsReference?: true
  /** Answers to saves and enquiries come as cipher text. */
  answerIsCipher?: true
  /** The product's word for gender "T". */
  thirdGender: string
  /** The marital statuses on offer, by `statusesOf`; absent: all. */
  statuses?: typeof marriedStatusArray
  salutation: {
    /** Pages that salute a third gender "MX" rather than "MR". */
    MX: PageKind[]
    /** Marital statuses of women saluted "MS" in the end, rather than "MRS". */
    MS: string[]
  }
  /** Relations that are never on offer for a nominee, beside "Self": by title, or by the master data's code. */
  notNominated?: string[]
  /** The deductible is priced as one of the covers: the one in a priced person's row does not count. */
  deductibleIsCover?: true
  /** The other members' cards name the proposer's appointee too. */
  appointeeOnEveryCard?: true
  /** An appointee's date of birth is asked too. */
  asksAppointeeBirth?: true
  /** The partner of a third-gender proposer counts as third gender too. */
  thirdGenderPartner?: true
  /** How the name of an insured person is written as the proposer's nominee; absent: as on the own card. */
  nomineeName?(name: string): string
  /** Which relations only an adult nominee can have, and who counts as adult; absent: parents, and by the calendar. */
  nomineeRules?: { adultOnly?: readonly string[]; classOf?(date: string, now: Date): DateClass }
  /** What the proposer is to a member, by the member's title and the proposer's gender. */
  relationTo?(title: string, gender: string | undefined): string | undefined
  /** What a person is to another one, neither of them the proposer; absent: the same as to the proposer. */
  relationAmong?(person: MemberCard, other: MemberCard): string
  /** The whole record, made from the one that most products send. */
  request?(usual: ProceedRequest, proposal: Proposal): object
  /** The proposer's record, made from the one that most products send. */
  client?(usual: ClientNode, proposal: Proposal): ClientNode
  /** An insured person's row, made from the one that most products send. */
  row?(usual: BeneficiaryRow, proposal: Proposal, sources: RowSources): BeneficiaryRow
}

/** What every page that saves a proposal is told by its product. */
export interface ProposalDefinition {
  product: ProposalProduct
  /** Nothing is sent: the next page's save carries what was entered. No "Save & e-mail" either. */
  savesLater?: true
}
