import type { App } from '../../app/app'
import type { PremiumTable } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import { type SumInsuredOption, sumOf } from '../../core/sums'
import { addedUp } from '../../kits/quick-quote/yearly'
import { orvin } from './product'
import { zoneOf } from './zones'

/** A plan's rates for quick quotes. Each zone has rates of its own. */
interface ZonePlan extends PremiumTable<{ Member_Type: string; Amt: string | number }> {
  Plan_Type: string | number
}

const numbers = ['', 'One', 'Two', 'Three', 'Four', 'Five']
const adults = ['SELF', 'SPOU', 'FATH', 'MOTH']

/** A family as the tables name it: "Two Adults and One Child". */
export function familyOf(members: Pick<MemberCard, 'code'>[]): string {
  const grownUp = members.filter(({ code }) => adults.includes(code)).length
  const children = members.length - grownUp
  const family = `${numbers[grownUp]} ${grownUp > 1 ? 'Adults' : 'Adult'}`
  return children ? `${family} and ${numbers[children]} ${children > 1 ? 'Children' : 'Child'}` : family
}

/** What all pay for a year, before tax: everybody alone, or the family by its oldest member. */
export function orvinYearly(members: MemberCard[], app: App, option?: SumInsuredOption) {
  const plans = app.store.record<ZonePlan[]>(`hor_premium_zone_${zoneOf(app, members[0].pincode)}_plan`)

  const rate = (family: string, { ageText }: MemberCard, insuredFor?: SumInsuredOption) => {
    const type = ['GOLD', 'PLATINUM'].includes(insuredFor?.title ?? '') ? 1 : 2
    const sums = plans?.find(({ Plan_Type }) => Number(Plan_Type) === type)?.SumInsured
    const row = sums?.find(
      ({ Member_Type, Amt }) => Member_Type === family && Number(Amt) === insuredFor?.suminsured,
    )
    const amount = row?.Premium.find(({ AgeLimit }) => AgeLimit === ageText.replace(' years', ''))?.PremiumAmt
    return amount === undefined ? undefined : Number(amount)
  }
  if (option) {
    const oldest = members.reduce((one, other) => ((other.max ?? 0) > (one.max ?? 0) ? other : one))
    return rate(familyOf(members), oldest, option)
  }
  const options = orvin.options?.(app, true) ?? []
  return addedUp(members, member => {
    const base = rate('One Adult/Individual', member, sumOf(options, member))
    return members.length > 1 && base !== undefined ? base - (base * 10) / 100 : base
  })
}
