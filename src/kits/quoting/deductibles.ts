import { inShort } from '../../core/amounts'
import type { PlanRow } from '../../core/master-data'
import type { MemberCard } from '../../core/members'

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

/** The members after a change of their sums: the deductibles that were entered stay as far as these offer them. */
export const withDeductibles = (members: MemberCard[], entered: MemberCard[], plans: PlanRow[] = []) =>
  members.map(member => {
    const { DeductibleDiscount } = entered.find(({ title }) => title === member.title) ?? member
    const isOffered = deductibles(plans, member.insuredCode).some(({ code }) => code === DeductibleDiscount)
    return {
      ...member,
      DeductibleDiscount: Number(DeductibleDiscount) && !isOffered ? '0' : DeductibleDiscount,
    }
  })
