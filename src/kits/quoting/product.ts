import type { App } from '../../app/app'
import type { InstalmentRow, PlanRow } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import type { marriedStatusArray } from '../../core/people'
import { coverOf, getSumInsuredArray, isPointOfSale, type SumInsuredOption } from '../../core/sums'
import type { Choice } from '../../ui/choices'
import type { EarlyAnswers } from './buyer'

/** What all quote pages of a product have in common. Its lists are missing until the master data is there. */
export interface QuotedProduct extends EarlyAnswers {
  /** As customers know it. */
  title: string
  policyTypes: { individual: string; floater: string }
  plans?(app: App): PlanRow[] | undefined
  /** Sums insured that come from no plan, or have words and limits of their own. `plan`: the one chosen so far. */
  options?(app: App, individual: boolean, plan?: string): SumInsuredOption[]
  /** Sums insured of an individual policy. "one": for all; "none": another page asks; absent: one for each person. */
  sums?: 'one' | 'none'
  /** Whether somebody of this relation can have a sum; absent: any. */
  insures?(option: SumInsuredOption, relation: string): boolean
  /** The words for a sum insured on everybody's card; absent: the long title, and none in a family floater. */
  sumText?(option: SumInsuredOption): string
  /** Point-of-sale agents sell every sum; absent: the two lowest. */
  sellsEverySum?: true
  instalments(app: App): InstalmentRow[] | undefined
  /** Sums that the app quotes, but never sells. */
  needsExamination?(option: SumInsuredOption): boolean
  /** Instalments can be bought; absent: they are shown to compare. */
  sellsInstalments?: true
  /** The marital statuses on offer, by `statusesOf`; absent: all. */
  statuses?: typeof marriedStatusArray
  /** Choices beside the premiums that change them. */
  controls?: Control[]
  /** The covers that were chosen on a page of their own, in words. */
  covers?(app: App, members: MemberCard[]): Partial<Record<string, string>>
  /** Why a family cannot have a sum. */
  planRefusal?(option: SumInsuredOption, members: MemberCard[]): string | undefined
  /** Why a member cannot be taken out, judged by the others, who would be left. */
  removalRefusal?(others: MemberCard[]): string | undefined
  /** Why these persons cannot be insured together. */
  familyRefusal?(members: MemberCard[], app: App): string | undefined
  /** Gives these persons what was chosen for them, as far as they can have it now, and says what they lose. */
  fit?(app: App, members: MemberCard[]): string | undefined
}

/** Said where `fit` takes away a cover that was chosen. */
export const COVERS_TAKEN_OUT = 'Optional covers that are not on offer any more have been taken out.'

/** For `needsExamination` of products that never sell their third plan in the app. */
export const isThirdPlan = ({ plancode }: SumInsuredOption) => plancode === 'P003'

interface Control {
  label: string
  /** Absent: for everybody. */
  isOffered?(members: MemberCard[]): boolean
  choices: readonly Choice[]
  read(app: App): string
  write(app: App, code: string): void
}

/** Every sum insured of a product. */
export const sumOptions = (
  app: App,
  product: QuotedProduct,
  individual: boolean,
  plan?: string,
): SumInsuredOption[] =>
  product.options?.(app, individual, plan) ?? getSumInsuredArray(product.plans?.(app) ?? [])

/** What the card of somebody insured for this sum says, in the product's words. */
export const chosenCover = ({ sumText }: QuotedProduct, option: SumInsuredOption, individual: boolean) =>
  coverOf(option, sumText?.(option) ?? (individual ? option.amtSelectedTitle : ''))

/** The sums that a person of this relation can have. */
export const sumsFor = ({ insures }: QuotedProduct, options: SumInsuredOption[], relation: string) =>
  options.filter(option => insures?.(option, relation) ?? true)

/** The sums that the signed-in agent may sell. */
export const sumsSold = ({ session }: App, { sellsEverySum }: QuotedProduct, options: SumInsuredOption[]) =>
  sellsEverySum || !isPointOfSale(session) ? options : options.slice(0, 2)

/** The choices beside the premiums, with their present values. `price` asks for the premiums after a change. */
export const controlsOf = (
  app: App,
  { controls = [] }: QuotedProduct,
  members: MemberCard[],
  price?: () => unknown,
) =>
  controls
    .filter(({ isOffered }) => isOffered?.(members) ?? true)
    .map(({ label, choices, read, write }) => ({
      label,
      choices,
      code: read(app),
      choose(code: string) {
        write(app, code)
        price?.()
      },
    }))

export type ShownControl = ReturnType<typeof controlsOf>[number]
