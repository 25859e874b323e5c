import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import type { ProposalDefinition } from '../proposal/definition'
import type { Check, Purpose } from './checks'

/** A person's tab, and what the agent wants to do next. */
export interface ProposerTab {
  title: string
  /** The title of the occupation, not its code. */
  occupation?: string
  purpose: Purpose
}

export interface ProposerDefinition extends ProposalDefinition {
  next: string
  /** The next page for a proposer who is not insured, and so needs no nominee. */
  reviewPage?: string
  /** Whether a plan insures children and parents only while they depend on the proposer. */
  dependantsOnly?(card: PlanCard): boolean
  /** What is tested on a person's tab, made from the usual checks: as `contactChecks` does, or with further ones. */
  checks?(usual: Check[], tab: ProposerTab): Check[]
  /** Checks of the age, made as soon as a date of birth is entered; absent: the premium page makes them. */
  agesOf?(title: string): Check[]
  /** Corrects the proposer's name while it is typed, such as to title case. */
  typedName?(text: string): string
  asksNationality?: true
  /** The marital status was not asked before. */
  asksStatus?: true
  /** Always shown, never required; else shown and required for a high premium. */
  pan?: 'optional'
  /** Absent: asked for, and complete. "shared": two sons may have the same, or two daughters. */
  healthAccount?: 'optional' | 'none' | 'shared'
  /** Absent: all three. Empty: the proposer was priced with a gender, which is only shown. */
  genders?: string[]
  /** Dates of birth and the marital status are those of the quote, and only shown. */
  keepsQuoted?: true
  /** The other persons' cards get their genders too. */
  writesGenders?: true
  /** A saved proposal that is taken up again sends the nominees that its cards hold. */
  resendsNominees?: true
  /** What to know about selling in the proposer's city. It informs only. */
  cityNotice?(proposer: MemberCard, card: PlanCard): string | undefined
  /** The app waits while a pincode is looked up. */
  waitsForCity?: true
  /** Nobody is insured: no date of birth, marital status, occupation or health account. */
  ownerOnly?: true
}

/** A saved proposal as the dashboard hands it over. */
export interface ProposerParams {
  /** The insured persons, the proposer first. */
  buyPageMemberDetailsResult: MemberCard[]
  buyPageCardDetailsResult: PlanCard
  /** "true" for a saved proposal. */
  fromDashboardListing?: string | boolean
  additionalMedicalData?: string
}
