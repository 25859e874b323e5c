import type { AppData, PremiumRate } from '../../core/master-data'
import type { MemberCard } from '../../core/members'

/** A member's base rate for a year, and the per cents that change it. */
export interface Rated {
  rate: number
  /** For the member's habits. */
  loading: number
  /** For insuring several persons, or for being part of a family floater. */
  discount: number
  deductible: number
}

/**
 * How a product works out what one member pays for a year, before tax. Formulas that are equal on
 * paper can round to another rupee: each stands as the insurer calculates.
 */
export interface MemberPremiums {
  rates(data: AppData, members: MemberCard[]): PremiumRate[]
  /** Per cent off for a deductible, by plan. */
  deductibles: Record<string, Record<string, number>>
  loading(member: MemberCard, smokingLoading: number): number
  /** In an individual policy. */
  getMemberCalculationAmount(rated: Rated): number
  /** In a family floater. */
  getMemberBaseFloaterValue(rated: Rated): number
}

/** The yearly premium of all members, each at the own sum insured or at one for all; undefined without a rate. */
export function yearlyPremium(
  premiums: MemberPremiums,
  members: MemberCard[],
  data: AppData,
  familySum?: string,
): number | undefined {
  const { Discount, Loading } = data.Masters
  const rates = premiums.rates(data, members)
  const several = members.length > 1 ? (Discount.indifloaterdisc[0]?.perc ?? 0) : 0
  /** The proposer gets no family discount. */
  const family = ({ code, age }: MemberCard) =>
    (code !== 'SELF' && Discount.flyfloaterdisc.find(({ agecode }) => agecode === age)?.perc) || 0
  let sum = 0
  for (const member of members) {
    const { age, insuredCode, insuredPlanTypeText, DeductibleDiscount = '' } = member
    const rate = rates.find(row => row.agecode === age && row.sicode === (familySum ?? insuredCode))?.rate
    if (rate === undefined) return undefined
    const rated = {
      rate,
      loading: premiums.loading(member, Loading.smokingload[0]?.perc ?? 0),
      deductible: premiums.deductibles[insuredPlanTypeText.toLowerCase()]?.[DeductibleDiscount] ?? 0,
    }
    sum +=
      familySum === undefined
        ? premiums.getMemberCalculationAmount({ ...rated, discount: several })
        : premiums.getMemberBaseFloaterValue({ ...rated, discount: family(member) })
  }
  return sum
}
