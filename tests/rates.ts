import type { App } from '../src/app/app'
import type { AppData } from '../src/core/master-data'
import type { MemberCard } from '../src/core/members'
import type { SumInsuredOption } from '../src/core/sums'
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

/** A table with one rate. */
export const rates = (rate: number) => [{ agecode: 'ag005', sicode: 'si001', rate }]

/** Master data with a product's tables of rates, and one discount for whoever gets any. */
export function rated(tables: Partial<AppData>, perc: number) {
  const Discount = {
    indifloaterdisc: [{ perc }],
    flyfloaterdisc: [{ agecode: 'ag005', perc }],
  }
  const Masters = { Discount, Loading: { smokingload: [{ perc: 10 }] } }
  return { data: { Masters, ...tables } } as unknown as App
}

export const sum = (sicode: string) => ({ sicode }) as SumInsuredOption

/** What one of two equal members pays for a year. */
export function shareOf(
  premiums: MemberPremiums,
  app: App,
  kind: 'individual' | 'floater',
  card: MemberCard,
) {
  const option = kind === 'floater' ? sum(card.insuredCode) : undefined
  return (yearlyPremium(premiums, [card, card], app, option) ?? Number.NaN) / 2
}
