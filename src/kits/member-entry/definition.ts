import type { App } from '../../app/app'
import type { AgeBand, MasterRow } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import type { SumInsuredOption } from '../../core/sums'
import type { QuotedProduct } from '../quoting/product'
import type { AgeRule, Applicant } from './ages'
import type { BmiTable } from './bmi'
import type { CoverPage } from './CoverPage'
import type { Check } from './checks'
import type { MemberForm } from './form'

/** What some products want to know beside age, status and smoking. */
export type Question = 'tobacco' | 'gender' | 'nationality'

export interface MemberEntryDefinition extends QuotedProduct {
  relations(app: App, individual: boolean): MasterRow[] | undefined
  /** How a card starts where it differs. */
  card?: Partial<MemberCard>
  /** Why a sum cannot be chosen. */
  sumRefusal?(option: SumInsuredOption, page: CoverPage): string | undefined

  /** Quotes that are priced on the phone ask for one of these in place of a date of birth. */
  bands?(app: App, member: Pick<Applicant, 'code' | 'option' | 'self'>): AgeBand[]
  ages?: AgeRule[]
  /** Height and weight are asked. */
  bmi?: BmiTable
  asks?: Question[]
  /** The answers as the product stores them. */
  answers?(form: MemberForm): Partial<MemberCard>

  /** The checks before a card opens, before it is saved and before the quote: the agent is told the first refusal. */
  tap: Check[]
  save: Check[]
  proceed: Check[]
  /** The page with the premiums. */
  next: string
}
