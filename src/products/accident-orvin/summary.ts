import { figure, rupees } from '../../core/amounts'
import type { Term, Way } from './card'

const loadings: Partial<Record<Way, [percent: number, aYear: number]>> = {
  Monthly: [5, 12],
  Quarterly: [4, 4],
  HalfYearly: [3, 2],
}

/** An amount with its paise, where there are any. */
export const inPaise = (amount: unknown) => rupees(figure(amount).toFixed(2))

const toPaisa = (amount: number) => Math.round((amount + Number.EPSILON) * 100) / 100

/** How a term's premium comes about, before tax. `persons`: what each of them costs for a year. */
export function summary(term: Term, way: Way, persons: number[], isEmployee: boolean) {
  const total = toPaisa(persons.reduce((sum, premium) => sum + premium, 0))
  const family = persons.length > 1 ? figure(term.FamilyDiscountAmt) : 0
  const employee = isEmployee ? figure(term.EmployeeDiscountAmt) : 0
  const yearly = toPaisa(total - family - employee)
  const years = Number(term.Duration)
  const [loading, aYear] = loadings[way] ?? [0, 0]
  const longTerm = way === 'FULL' && years > 1 ? figure(term.LongTermDiscountAmount) : 0
  const termPremium = toPaisa(yearly * years)
  const net = toPaisa(termPremium - longTerm)
  return {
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

/**
 * What covers of this yearly price cost with discounts and tax. The term may have been priced with other covers: only
 * its rates count.
 */
export function premiumBy(term: Term, yearly: number, { isFamily = false, isEmployee = false }) {
  const net = figure(term.FullPaymentPremium)
  const family = isFamily ? figure(term.FamilyDiscountAmt) : 0
  const employee = isEmployee ? figure(term.EmployeeDiscountAmt) : 0
  const gross = net + family + employee
  return gross && Math.round((yearly * (net + figure(term.FullPaymentTax))) / gross)
}

/** The whole term in one payment, as the back end priced it. */
export const paidAtOnce = (term: Term) => ({
  Premium: inPaise(term.FullPaymentPremium),
  Tax: inPaise(term.FullPaymentTax),
  'State cess': figure(term.KeralaCess) ? inPaise(term.KeralaCess) : '',
  'Premium with tax': inPaise(term.TotalFullPayment),
})
