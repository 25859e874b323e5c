import type { App } from '../../app/app'
import type { AgeBand, MasterRow } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import type { SumInsuredOption } from '../../core/sums'
import type { DateLimits } from '../../phone/phone'
import type { QuotedProduct } from '../quoting/product'
import type { AgeRule, Person } from './ages'
import type { BmiTable } from './bmi'
import type { Check, PersonsCheck } from './check'
import type { MemberForm } from './form'
import type { SumsPage } from './SumsPage'

/** What some products want to know beside age, status and smoking. */
export type Question = 'tobacco' | 'gender' | 'nationality' | 'subLimits' | 'occupation'

export interface MemberEntryDefinition extends QuotedProduct {
  /**
   * Who can be insured. `unselected`: how many persons were insured when the type of the policy was changed, or came
   * from a quick quote; absent where neither has happened.
   */
  relations(app: App, individual: boolean, unselected?: number): MasterRow[] | undefined
  /** The type of the policy, where it follows from the persons. */
  typeOf?(members: MemberCard[]): string
  /** A partner who does not fit the proposer's new marital status is taken out at once; absent: the agent has to. */
  partnerLeaves?: true
  /** The others can be insured without the proposer. */
  selfOptional?: true
  /**
   * Every child's card has the buttons to remove the child and to add another, and a toast says where another child
   * comes first; absent: only the last child's card has them.
   */
  tellsOrder?: true
  /**
   * The sums that a person can have; absent: any sum in a quick quote, and otherwise those of `nearSelf`. `self` is the
   * proposer, and undefined if the sum is the proposer's own.
   */
  choices?(options: SumInsuredOption[], self: MemberCard | undefined, code: string): SumInsuredOption[]
  /** Why a sum cannot be chosen. */
  sumRefusal?(option: SumInsuredOption, page: SumsPage): string | undefined

  /** The age bands on offer. Quotes that are priced on the phone ask for one in place of a date of birth. */
  bands?(app: App, member: Person): AgeBand[]
  ages?: AgeRule[]
  /** Where the calendar opens and ends for a date of birth; absent: `usualDates`. */
  dates?(person: Person): DateLimits
  /** Height and weight are asked. */
  bmi?: BmiTable
  /** The weights that can be entered, in kilograms; absent: 2 to 120. */
  weights?: [least: number, most: number]
  asks?: Question[]
  /** Who is asked for smoking, by relation; absent: those of `asksSmoking`. */
  smokers?(code: string): boolean
  /** What the product calls the third gender; absent: two are on offer. */
  thirdGender?: string
  /** The answers as the product stores them. */
  answers?(form: MemberForm): Partial<MemberCard>
  /** The way back: what the form takes from a stored card. */
  entered?(card: MemberCard): Partial<MemberForm>

  /** The checks before a card opens, before it is saved and before the quote: the agent is told the first refusal. */
  tap: PersonsCheck[]
  save: Check[]
  proceed: Check[]
  /** The page with the premiums. */
  next: string
}
