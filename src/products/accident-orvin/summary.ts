import type { Term, Way } from './card'
import type { BreakUpRow } from './enquiry'

const loadings: Partial<Record<Way, [percent: number, aYear: number]>> = {
  Monthly: [5, 12],
  Quarterly: [4, 4],
  HalfYearly: [3, 2],
}

const toPaisa = (amount: number) => Math.round((amount + Number.EPSILON) * 100) / 100
const figure = (value: unknown) => Number(value ?? 0)

/** How a term's premium comes about, before tax. */
export function summary(
  term: Term,
  way: Way,
  breakUp: BreakUpRow[],
  { isEmployee, isAlone }: { isEmployee: boolean; isAlone: boolean },
) {
  const persons: Record<string, number> = {}
  for (const { Relationship, Premium } of breakUp) {
    persons[Relationship] = toPaisa((persons[Relationship] ?? 0) + figure(Premium))
  }
  const total = toPaisa(Object.values(persons).reduce((sum, premium) => sum + premium, 0))
  const family = isAlone ? 0 : figure(term.FamilyDiscountAmt)
  const employee = isEmployee ? figure(term.EmployeeDiscountAmt) : 0
  const yearly = toPaisa(total - family - employee)
  const years = Number(term.Duration)
  const [loading, aYear] = loadings[way] ?? [0, 0]
  const longTerm = way === 'FULL' && years > 1 ? figure(term.LongTermDiscountAmount) : 0
  const termPremium = toPaisa(yearly * years)
  const net = toPaisa(termPremium - longTerm)
  return {
    persons,
    total,
    family,
    employee,
    yearly,
    years,
    termPremium,
    longTerm,
    net,
    loading,
    loaded: toPaisa(net + (net * loading) / 100),
    instalments: aYear * years || 1,
  }
}
