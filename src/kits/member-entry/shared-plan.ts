import type { App } from '../../app/app'
import type { AgeBand, PlanRow } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import { getSumInsuredArray, type SumInsuredOption } from '../../core/sums'
import type { MemberEntryDefinition } from './definition'
import { isChild } from './members'
import { thirdPlanRefusal } from './SumsPage'

/** The lowest sum for an adult, and for a family together. */
const LOWEST_SUM = 2e5
export const parents = ['FATH', 'MOTH']
const relatives = ['SELF', 'SPOU', 'SON', 'DAUG', ...parents, 'GRCH', 'SIB', 'CHLD', 'GRPA']

export const sumsOf = (plans: PlanRow[] = [], individual: boolean): SumInsuredOption[] =>
  getSumInsuredArray(plans).filter(({ suminsured }) => individual || suminsured >= LOWEST_SUM)

/** Each sum once: in this plan, or else in the first that has it. */
function distinct(options: SumInsuredOption[], plan?: string) {
  const preferred = [...options.filter(({ title }) => title.toUpperCase() === plan), ...options]
  const sums = [...new Set(options.map(({ suminsured }) => suminsured))]
  return sums.flatMap(sum => preferred.find(({ suminsured }) => suminsured === sum) ?? [])
}

/** Children can have sums that are too low for adults. */
export const insures = ({ suminsured }: SumInsuredOption, relation: string) =>
  isChild(relation) || suminsured >= LOWEST_SUM

/** The others have no more than the proposer, in the same plan. */
function upToSelf(options: SumInsuredOption[], self?: MemberCard) {
  if (!self) return options
  const highest = options.findIndex(({ sicode }) => sicode === self.insuredCode)
  return options.filter(({ title }, i) => i <= highest && title === options[highest].title)
}

/** Leaves out the relations of other products. A family floater does not insure the parents either. */
export const sharedRelations = ({ data }: App, individual: boolean) =>
  data?.Masters.Members.filter(
    ({ code }) => relatives.includes(code) && (individual || !parents.includes(code)),
  )

/** For products that insure everybody by one plan, which is chosen beside the premiums. */
export const sharedPlan = (plans: (app: App) => PlanRow[] | undefined) =>
  ({
    options: (app, individual, plan) => distinct(sumsOf(plans(app), individual), plan),
    relations: sharedRelations,
    choices: upToSelf,
    insures,
    sumRefusal: thirdPlanRefusal,
  }) satisfies Partial<MemberEntryDefinition>

/** Age bands as the rates of these products name them. */
export const namedBands = ({ data }: App): AgeBand[] =>
  (data?.Masters.Age ?? []).map(band => (band.title === '0-17' ? { ...band, title: '90 Days-17' } : band))
