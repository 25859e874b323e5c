import type { App } from '../../app/app'
import { rupees } from '../../core/amounts'
import { now } from '../../core/clock'
import { ageYears } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import { COVERS_TAKEN_OUT } from '../../kits/quoting/product'
import { tablesOf, type ZadidoTables } from './tables'

export type CoverName = 'CriticalCare' | 'AccidentCare'
export const coverNames: CoverName[] = ['CriticalCare', 'AccidentCare']
export const coverLabels = { CriticalCare: 'Critical illness', AccidentCare: 'Accidental Care' }

export interface Ages {
  ageOf(member: MemberCard): number | undefined
  /** The first and the last age at which critical illness is covered, for the first member and for the others. */
  criticalAges: { first: [number, number]; others: [number, number] }
}

export const byBirth: Ages = {
  ageOf: ({ age }) => ageYears(age, now()),
  criticalAges: { first: [18, 45], others: [19, 44] },
}

/** An age band counts as its highest age. */
export const byBand: Ages = {
  ageOf: ({ max }) => max,
  criticalAges: { first: [18, 45], others: [18, 45] },
}

export interface Insured extends Ages {
  members: MemberCard[]
  plans: ZadidoTables['Masters']['PlanType_HNR']
}

export const insured = (app: App, members: MemberCard[], ages: Ages): Insured => ({
  ...ages,
  members,
  plans: tablesOf(app)?.Masters.PlanType_HNR ?? [],
})

/**
 * The amounts on offer: to the first member those of all plans, to the others those of the family's plan, up to the
 * amount that the first member has.
 */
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

type Covers = Pick<MemberCard, CoverName>

/** What each person chose last. A cover that a change took away comes back when the change is undone. */
const chosen = new WeakMap<MemberCard, Covers>()

export const chooseCover = (member: MemberCard, name: CoverName, amount: string) =>
  chosen.set(member, { ...chosen.get(member), [name]: amount })

/** Gives everybody the chosen covers as far as they are on offer now, and tells if somebody loses one. */
export function fitCovers(app: App, members: MemberCard[], ages: Ages) {
  const persons = insured(app, members, ages)
  const count = () => members.flatMap(member => coverNames.filter(name => Number(member[name]))).length
  const before = count()
  for (const member of members) {
    const { CriticalCare, AccidentCare } = member
    // An empty card has no choice yet: what was chosen on it before does not count any more.
    const covers: Covers = (CriticalCare && chosen.get(member)) || { CriticalCare, AccidentCare }
    chosen.set(member, covers)
    for (const name of coverNames) {
      const amount = Number(covers[name])
      member[name] = offered(name, member, persons).includes(amount) ? `${amount}` : '0'
    }
  }
  return count() < before ? COVERS_TAKEN_OUT : undefined
}

export const coverChoices = (amounts: number[]) => [
  ...amounts.map(amount => ({ code: `${amount}`, title: rupees(amount) })),
  { code: '0', title: 'Not Opted' },
]
