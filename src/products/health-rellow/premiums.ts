import type { App } from '../../app/app'
import type { MemberCard } from '../../core/members'
import type { SumInsuredOption } from '../../core/sums'
import { addedUp, familyDiscount, rateOf, severalDiscount } from '../../kits/quick-quote/yearly'
import { isLimited } from './product'
import { RellowChoice } from './RellowChoice'
import { tablesOf } from './tables'

const less = (amount: number, percent: number) => (amount * (100 - percent)) / 100

/** What all members pay for a year, before tax. Neither habits nor build change a quick quote. */
export function rellowYearly(members: MemberCard[], app: App, option?: SumInsuredOption) {
  const tables = tablesOf(app)
  const { selectedPlan } = app.ofSale(RellowChoice)
  const rates = tables?.[selectedPlan === '1X' ? 'Premiums_HRW_1X' : 'Premiums_HRW_2X']
  return addedUp(members, member => {
    const rate = rateOf(rates, member, option)
    if (rate === undefined) return undefined
    const own = tables?.Suminsured_HRW.find(({ sicode }) => sicode === member.insuredCode)
    const limited = isLimited(app, member, (option ?? own)?.suminsured) ? 5 : 0
    const discount = option ? familyDiscount(member, app) : severalDiscount(members, app)
    return less(less(rate, limited), discount)
  })
}
