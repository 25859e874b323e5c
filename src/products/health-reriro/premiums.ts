import { isYes } from '../../core/members'
import type { MemberPremiums } from '../../kits/quick-quote/yearly'

export const reriroPremiums: MemberPremiums = {
  rates: ({ data }) => data?.Premiums,
  deductibles: {
    merrow: { 10000: 10, 25000: 15, 50000: 20 },
    superior: { 50000: 15, 75000: 20, 100000: 25 },
    premier: { 100000: 15, 250000: 20, 500000: 25 },
  },
  loading: ({ smoking }, smokingLoading) => (isYes(smoking) ? smokingLoading : 0),
  /** Both discounts are added up before they are taken off. */
  getMemberCalculationAmount({ rate, discount, deductible, loading }) {
    const discounted = rate - (rate * (discount + deductible)) / 100
    return discounted + (discounted * loading) / 100
  },
  getMemberBaseFloaterValue: ({ rate, discount, loading, deductible }) =>
    (((((rate * (100 - discount)) / 100) * (100 + loading)) / 100) * (100 - deductible)) / 100,
}
