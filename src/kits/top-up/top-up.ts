import type { App } from '../../app/app'
import { figure } from '../../core/amounts'
import type { DeductibleRow } from '../../core/master-data'

const lakhs = (...amounts: number[]) => amounts.map(amount => amount * 1e5)

/** Which deductibles go with which sums insured, for older people. */
export const from56 = [
  { sums: lakhs(5, 7.5, 10, 15, 20, 25), deductibles: lakhs(4, 5, 7.5, 10, 15, 20) },
  { sums: lakhs(30, 40, 50, 100), deductibles: lakhs(15, 20, 30, 40) },
]
const from61 = [{ sums: lakhs(15, 20, 25, 30, 40, 50, 100), deductibles: lakhs(15, 20, 30, 40) }]

/** Whether somebody of this age can have a top-up of this sum insured above this deductible. */
export function allowsTopUp(years: number, sum: number, deductible: number): boolean {
  const rules = years >= 61 ? from61 : years >= 56 ? from56 : undefined
  return (
    !rules || rules.some(({ sums, deductibles }) => sums.includes(sum) && deductibles.includes(deductible))
  )
}

export interface Deductible {
  deductible: number
  sums: number[]
}

/**
 * The deductibles on offer, each with the sums insured that it allows. If a deductible is listed twice, the later sums
 * count. Quick quotes have a table of their own.
 */
export function topUpDeductibles({ store }: App, table = 'superTopUpDeductableData'): Deductible[] {
  const rows = store.record<DeductibleRow[]>(table) ?? []
  const sums = new Map(rows.map(({ Amount, SumInsured }) => [figure(Amount), SumInsured ?? []]))
  return [...sums].map(([deductible, sums]) => ({ deductible, sums: sums.map(({ Amt }) => figure(Amt)) }))
}

/** The plans. */
export const topUpVariants = ['Zovorez', 'Vezav'] as const
