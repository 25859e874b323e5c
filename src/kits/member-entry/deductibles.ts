import { inShort } from '../../core/amounts'
import type { PlanRow } from '../../core/master-data'

/** The deductibles of a sum insured, rising, after none. */
export function deductibles(plans: PlanRow[], code: string) {
  const amounts = plans
    .flatMap(({ isquote, detavailable }) => (isquote ? (detavailable ?? []) : []))
    .filter(({ sicode }) => sicode === code)
    .map(({ amount }) => Number(amount))
    .sort((a, b) => a - b)
  return [
    { code: '0', title: 'NIL' },
    ...amounts.map(amount => ({ code: `${amount}`, title: `₹${inShort(amount)}` })),
  ]
}
