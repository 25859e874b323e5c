import { rupees } from '../../core/amounts'
import type { MemberCard } from '../../core/members'
import type { ZadidoTables } from './tables'

export type CoverName = 'CriticalCare' | 'AccidentCare'
export const coverNames: CoverName[] = ['CriticalCare', 'AccidentCare']

/** The ages that are covered in case of a critical illness: the first member's and the others', both included. */
export interface CriticalAges {
  first: [number, number]
  others: [number, number]
}

export interface Insured {
  members: MemberCard[]
  plans: ZadidoTables['Masters']['PlanType_HNR']
  ageOf(member: MemberCard): number | undefined
  criticalAges: CriticalAges
}

/** What a member can choose for a cover: the first of any plan, the others of theirs, and no more than the first has. */
export function offered(name: CoverName, member: MemberCard, insured: Insured): number[] {
  const [first] = insured.members
  const age = insured.ageOf(member) ?? -1
  const [from, to] = insured.criticalAges[member === first ? 'first' : 'others']
  const isOfAge = name === 'CriticalCare' ? age >= from && age <= to : member === first || age > 3
  if (!isOfAge) return []
  const isOwn = (title: string) => title.toUpperCase() === first.insuredPlanTypeText
  const amounts = insured.plans
    .filter(({ isquote, title }) => isquote && (member === first || isOwn(title)))
    .flatMap(({ OptionalCover }) => OptionalCover)
    .filter(({ sicode }) => sicode === first.insuredCode)
    .map(({ amount }) => Number(amount))
    .filter(amount => name !== 'CriticalCare' || amount < 1.5e6)
  const limit = member === first ? Number.POSITIVE_INFINITY : Number(first[name])
  return [...new Set(amounts)].filter(amount => amount <= limit).sort((a, b) => a - b)
}

export const coverChoices = (amounts: number[]) => [
  ...amounts.map(amount => ({ code: `${amount}`, title: rupees(amount) })),
  { code: '0', title: 'Not Opted' },
]
