import { inShort } from '../../core/amounts'
import type { PlanRow } from '../../core/master-data'
import type { MemberCard } from '../../core/members'

/** The deductibles on offer for a sum insured: none first, then from the lowest on. */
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

/** The members after a change of their sums. Each keeps the deductible that was entered, if the new sum offers it. */
export const withDeductibles = (members: MemberCard[], entered: MemberCard[], plans: PlanRow[] = []) =>
  members.map(member => {
    const { DeductibleDiscount } = entered.find(({ title }) => title === member.title) ?? member
    const isOffered = deductibles(plans, member.insuredCode).some(({ code }) => code === DeductibleDiscount)
    return {
      ...member,
      DeductibleDiscount: Number(DeductibleDiscount) && !isOffered ? '0' : DeductibleDiscount,
    }
  })
