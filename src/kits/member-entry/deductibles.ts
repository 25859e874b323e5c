import type { PlanRow } from '../../core/master-data'

/** What can be chosen to be paid by the insured, rising, for a sum insured. */
export function deductibles(plans: PlanRow[], code: string) {
  const amounts = plans
    .flatMap(({ isquote, detavailable }) => (isquote ? detavailable : []))
    .filter(({ sicode }) => sicode === code)
    .map(({ amount }) => Number(amount))
    .sort((a, b) => a - b)
  return [
    { code: '0', title: 'NIL' },
    ...amounts.map(amount => ({ code: `${amount}`, title: short(amount) })),
  ]
}

const short = (amount: number) => (amount < 1e5 ? `₹${amount / 1e3}K` : `₹${amount / 1e5}L`)
