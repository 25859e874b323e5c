import type { MemberCard } from '../../core/members'
import type { MemberPremiums } from '../../kits/quick-quote/yearly'

/** Percent off for a deductible, by plan. */
const deductibleDiscounts: Record<string, Record<string, number>> = {
  classic: { '10000': 8, '25000': 15, '50000': 20 },
  platinum: { '50000': 15, '75000': 20, '100000': 25 },
  signature: { '100000': 15, '250000': 20, '500000': 25 },
}

const withoutDeductible = (amount: number, { insuredPlanTypeText, DeductibleDiscount }: MemberCard) => {
  const discounts = deductibleDiscounts[insuredPlanTypeText.toLowerCase()]
  return amount * ((100 - (discounts?.[String(DeductibleDiscount)] ?? 0)) / 100)
}

/** Five per cent each for smoking and for tobacco. */
const loading = ({ smoking, tobbacco }: MemberCard) => [smoking, tobbacco].filter(isSet).length * 5
const isSet = (habit: unknown) => habit === true || habit === 'Y'

/** A family with somebody older than this pays by a table of its own. */
const HIGHER_RATES_ABOVE = 61

export const lunorPremiums: MemberPremiums = {
  rates(members, { Masters, Premiums_HU_A60, Premiums_HU_B60 }) {
    const ages = members.map(({ age }) => Masters.Age_HU.find(({ ageCode }) => ageCode === age)?.max ?? 0)
    return Math.max(...ages) > HIGHER_RATES_ABOVE ? Premiums_HU_A60 : Premiums_HU_B60
  },
  individualPremium(member, rate, { discount }) {
    const loaded = Math.trunc(rate) + (rate * loading(member)) / 100
    return withoutDeductible(loaded - (loaded * discount) / 100, member)
  },
  /** The proposer gets no family discount. */
  floaterPremium(member, rate, { discount }) {
    const loaded = rate * ((100 + loading(member)) / 100)
    const family = member.code === 'SELF' ? loaded : loaded * ((100 - discount) / 100)
    return withoutDeductible(family, member)
  },
}
