import { isYes } from '../../core/members'
import type { MemberPremiums } from '../../kits/quick-quote/yearly'

/** A family with somebody older than this pays by a table of its own. */
const HIGHER_RATES_ABOVE = 61

export const lunorPremiums: MemberPremiums = {
  rates: ({ data }, members) =>
    members.some(({ max = 0 }) => max > HIGHER_RATES_ABOVE) ? data?.Premiums_HU_A60 : data?.Premiums_HU_B60,
  deductibles: {
    classic: { 10000: 8, 25000: 15, 50000: 20 },
    platinum: { 50000: 15, 75000: 20, 100000: 25 },
    signature: { 100000: 15, 250000: 20, 500000: 25 },
  },
  /** Five per cent each for smoking and for tobacco. */
  loading: ({ smoking, tobbacco }) => [smoking, tobbacco].filter(isYes).length * 5,
  /** Both discounts are taken off one after the other. */
  getMemberCalculationAmount({ rate, loading, discount, deductible }) {
    const loaded = Math.trunc(rate) + (rate * loading) / 100
    const discounted = loaded - (loaded * discount) / 100
    return discounted - (discounted * deductible) / 100
  },
  getMemberBaseFloaterValue: ({ rate, loading, discount, deductible }) =>
    rate * ((100 + loading) / 100) * ((100 - discount) / 100) * ((100 - deductible) / 100),
}
