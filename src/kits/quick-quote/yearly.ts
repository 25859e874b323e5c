import type { App } from '../../app/app'
import type { PremiumRate } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import type { SumInsuredOption } from '../../core/sums'

/** What all members pay together; undefined where the share of one is not known. */
export function addedUp(
  members: MemberCard[],
  share: (member: MemberCard) => number | undefined,
): number | undefined {
  const shares = members.map(share)
  return shares.reduce((sum, one) => (sum === undefined || one === undefined ? undefined : sum + one), 0)
}

/** The yearly rate of a member's age band, for the sum insured `option` or else for the member's own. */
export const rateOf = (
  rates: PremiumRate[] | undefined,
  { age, insuredCode }: MemberCard,
  option?: SumInsuredOption,
) => rates?.find(row => row.agecode === age && row.sicode === (option?.sicode ?? insuredCode))?.rate

/** Per cent off for everybody in an individual policy of several persons. */
export const severalDiscount = (members: MemberCard[], { data }: App): number =>
  (members.length > 1 && data?.Masters.Discount.indifloaterdisc[0]?.perc) || 0

/** Per cent off for a member of a family. The proposer gets none. */
export const familyDiscount = ({ code, age }: MemberCard, { data }: App): number =>
  (code !== 'SELF' && data?.Masters.Discount.flyfloaterdisc.find(({ agecode }) => agecode === age)?.perc) || 0

/** A member's base rate for a year, and the per cents that change it. */
interface Rated {
  rate: number
  /** For the member's habits. */
  loading: number
  /** For insuring several persons, or for being part of a family floater. */
  discount: number
  deductible: number
}

/**
 * How products with deductibles work out what one member pays for a year, before tax. Formulas that are
 * equal on paper can round to another rupee: each stands as the insurer calculates.
 */
export interface MemberPremiums {
  rates(app: App, members: MemberCard[]): PremiumRate[] | undefined
  /** Per cent off for a deductible, by plan. */
  deductibles: Record<string, Record<string, number>>
  loading(member: MemberCard, smokingLoading: number): number
  /** In an individual policy. */
  getMemberCalculationAmount(rated: Rated): number
  /** In a family floater. */
  getMemberBaseFloaterValue(rated: Rated): number
}

/** The yearly premium of all members; undefined where somebody has no rate. */
export function yearlyPremium(
  premiums: MemberPremiums,
  members: MemberCard[],
  app: App,
  option?: SumInsuredOption,
) {
  const rates = premiums.rates(app, members)
  const smokingLoading = app.data?.Masters.Loading.smokingload[0]?.perc ?? 0
  return addedUp(members, member => {
    const rate = rateOf(rates, member, option)
    if (rate === undefined) return undefined
    const { insuredPlanTypeText: plan, DeductibleDiscount = '' } = member
    const rated = {
      rate,
      loading: premiums.loading(member, smokingLoading),
      deductible: premiums.deductibles[plan.toLowerCase()]?.[DeductibleDiscount] ?? 0,
    }
    return option
      ? premiums.getMemberBaseFloaterValue({ ...rated, discount: familyDiscount(member, app) })
      : premiums.getMemberCalculationAmount({ ...rated, discount: severalDiscount(members, app) })
  })
}
