import type { App } from '../../app/app'
import { merrowTables } from '../../app/merrow-tables'
import { isYes, type MemberCard } from '../../core/members'
import type { SumInsuredOption } from '../../core/sums'
import { addedUp, familyDiscount, rateOf } from '../../kits/quick-quote/yearly'
import { HealthMerrowServiceProvider } from './HealthMerrowServiceProvider'

/** Per cent on top for smoking, tobacco or both. */
const HABITS = 10

interface Rated {
  rate: number
  consumables: number
  loading: number
}

/** A person's share of an individual policy, where nobody gets a discount. */
const getMemberCalculationAmount = ({ rate, consumables, loading }: Rated) =>
  Math.trunc(rate) + (rate * loading) / 100 + (consumables * loading) / 100 + Math.trunc(consumables)

/** A member's share of a family's policy. */
function getMemberBaseFloaterValue({ rate, consumables, loading }: Rated, discount: number) {
  const whole = rate + consumables
  const loaded = loading ? (whole * (100 + loading)) / 100 : whole
  return loaded * ((100 - discount) / 100)
}

/** What all members pay for a year, before tax. */
export function merrowYearly(members: MemberCard[], app: App, option?: SumInsuredOption) {
  const { Premiums_MRW, Masters } = merrowTables(app) ?? {}
  const { consumable } = app.ofSale(HealthMerrowServiceProvider)
  return addedUp(members, member => {
    const rate = rateOf(Premiums_MRW, member, option)
    const sum = option?.sicode ?? member.insuredCode
    const consumables = consumable
      ? Masters?.Suminsured_MRW.find(({ sicode }) => sicode === sum)?.Consumables
      : 0
    if (rate === undefined || consumables === undefined) return undefined
    const rated = { rate, consumables, loading: [member.smoking, member.tobbacco].some(isYes) ? HABITS : 0 }
    return option
      ? getMemberBaseFloaterValue(rated, familyDiscount(member, app))
      : getMemberCalculationAmount(rated)
  })
}
