import type { AppData } from '../src/core/master-data'
import type { MemberCard } from '../src/core/members'
import { type MemberPremiums, yearlyPremium } from '../src/kits/quick-quote/yearly'

export const habits = {
  smokes: { smoking: true },
  chews: { tobbacco: 'Y' },
  both: { smoking: 'Y', tobbacco: 'Y' },
} satisfies Record<string, Partial<MemberCard>>

/** Somebody insured for the one sum that has a rate. */
export const insuredFor = (code: string, plan: string, deductible: string, more: Partial<MemberCard> = {}) =>
  ({
    code,
    age: 'ag005',
    max: 40,
    insuredCode: 'si001',
    insuredPlanTypeText: plan,
    DeductibleDiscount: deductible,
    ...more,
  }) as MemberCard

/** Master data with one rate, and one discount for whoever gets any. */
export const rated = (rate: number, perc: number) => {
  const table = (more: number) => [{ agecode: 'ag005', sicode: 'si001', rate: rate + more }]
  const Discount = { indifloaterdisc: [{ perc }], flyfloaterdisc: [{ agecode: 'ag005', perc }] }
  const Masters = { Discount, Loading: { smokingload: [{ perc: 10 }] } }
  const Premiums = table(0)
  return { Masters, Premiums, Premiums_HU_B60: Premiums, Premiums_HU_A60: table(500) } as unknown as AppData
}

/** What a member pays of a yearly rate of 1000, as one of two for the discount of several. */
export function shareOf(
  premiums: MemberPremiums,
  kind: 'individual' | 'floater',
  card: MemberCard,
  perc: number,
) {
  const familySum = kind === 'floater' ? card.insuredCode : undefined
  return (yearlyPremium(premiums, [card, card], rated(1000, perc), familySum) ?? Number.NaN) / 2
}
