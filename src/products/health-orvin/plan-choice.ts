import type { MemberCard } from '../../core/members'
import { coverOf, type SumInsuredOption, sumOf } from '../../core/sums'
import { capital } from '../../core/words'
import type { ShownControl } from '../../kits/quoting/product'

/** The choice of a plan, among those that have everybody's sum insured. All members change together. */
export function planChoice(
  options: SumInsuredOption[],
  members: MemberCard[],
  changed?: () => unknown,
): ShownControl {
  const sums = members.map(member => sumOf(options, member)?.suminsured)
  const coversOf = (plan: string) =>
    sums.flatMap(sum => {
      const option = options.find(({ title, suminsured }) => title === plan && suminsured === sum)
      return option ? coverOf(option, option.amtTitle) : []
    })
  const plans = [...new Set(options.map(({ title }) => title))]
  return {
    label: 'Plan',
    choices: plans
      .filter(plan => coversOf(plan).length === members.length)
      .map(code => ({ code, title: capital(code) })),
    code: plans.find(plan => plan.toUpperCase() === members[0]?.insuredPlanTypeText) ?? '',
    choose(plan) {
      const covers = coversOf(plan)
      for (const [i, member] of members.entries()) Object.assign(member, covers[i])
      return changed?.()
    },
  }
}
