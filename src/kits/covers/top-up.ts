import type { App } from '../../app/app'

const lakhs = (...amounts: number[]) => amounts.map(amount => amount * 1e5)

/** Which deductibles go with which sums insured, from 56 on. */
const usual = { sums: lakhs(5, 7.5, 10, 15, 20, 25), deductibles: lakhs(4, 5, 7.5, 10, 15, 20) }
const high = { sums: lakhs(30, 40, 50, 100), deductibles: lakhs(15, 20, 30, 40) }
const from61 = { sums: lakhs(15, 20, 25, 30, 40, 50, 100), deductibles: lakhs(15, 20, 30, 40) }

/** Whether somebody of this age can have a top-up of this sum insured above this deductible. */
export function allowsTopUp(years: number, sum: number, deductible: number): boolean {
  const rules = years >= 61 ? [from61] : years >= 56 ? [usual, high] : []
  return (
    !rules.length ||
    rules.some(({ sums, deductibles }) => sums.includes(sum) && deductibles.includes(deductible))
  )
}

/** As the back end lists them. */
interface DeductibleRow {
  Amount: string | number
  SumInsured: { Amt: string | number }[]
}

/** The deductibles on offer, each with the sums insured that it allows. */
export const topUpDeductibles = ({ store }: App) =>
  (store.record<DeductibleRow[]>('superTopUpDeductableData') ?? []).map(({ Amount, SumInsured }) => ({
    deductible: Number(Amount),
    sums: SumInsured.map(({ Amt }) => Number(Amt)),
  }))

/** The plans. */
export const topUpVariants = ['Zovorez', 'Vezav'] as const
