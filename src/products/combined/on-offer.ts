import type { App } from '../../app/app'
import { now } from '../../core/clock'
import type { MemberCard } from '../../core/members'
import { refusalOf } from '../../core/refusals'
import { getSumInsuredArray } from '../../core/sums'
import { withoutDeath } from '../../kits/covers/covers'
import { yearsOf } from '../../kits/member-entry/ages'
import { asksOccupation, earns } from '../../kits/member-entry/occupation'
import { personRefusal } from '../../kits/plans/limits'
import { allowsTopUp, topUpDeductibles } from '../../kits/top-up/top-up'
import type { Refusal } from '../../ui/ui'
import type { Bundle } from './bundle'
import { combinedMembers, lacksIncome } from './members'
import type { Wish } from './Wish'

const agesOf = (members: MemberCard[]) => members.map(({ age }) => yearsOf(age, now()))
export const oldestOf = (members: MemberCard[]) => Math.max(...agesOf(members))

/** Whether somebody is too young for the accident cover, which insures children from the age of 3. */
export const hasInfant = (members: MemberCard[]) => Math.min(...agesOf(members)) < 3

/** The sums insured that a health product offers. Older people can have only the lower ones. */
export function baseSums({ data }: App, { ProductType, plan }: Bundle['base'], oldest: number): number[] {
  const plans =
    ProductType === 'hkl'
      ? (data?.Masters.PlanType ?? [])
      : (data?.PlanType_HOR ?? []).filter(({ title }) => title === plan)
  const lowest = ProductType === 'hkl' ? 0 : 200000
  const highest = oldest > 50 ? 500000 : Number.POSITIVE_INFINITY
  return getSumInsuredArray(plans)
    .map(({ suminsured }) => suminsured)
    .filter(sum => sum >= lowest && sum <= highest)
}

/** The plans of Health Orvin that have any sum insured for people of this age. */
export const orvinPlans = (app: App, oldest: number): string[] =>
  (app.data?.PlanType_HOR ?? [])
    .map(({ title }) => title)
    .filter(plan => baseSums(app, { ProductType: 'healthorvin', sum: 0, plan }, oldest).length)

export const topUpSums = (app: App, chosen: number | undefined): number[] =>
  topUpDeductibles(app).find(({ deductible }) => deductible === chosen)?.sums ?? []

const orFirst = <T>(offered: T[], wanted: T): T => (offered.includes(wanted) ? wanted : offered[0])

/** As much of a wish as these persons can have. The wish stays as it is: the rest comes back once it is on offer. */
export function onOffer(app: App, wish: Wish, members: MemberCard[]): Bundle {
  const oldest = oldestOf(members)
  const base = { ...wish.base, plan: orFirst(orvinPlans(app, oldest), wish.base.plan) }
  base.sum = orFirst(baseSums(app, base, oldest), wish.base.sum)
  const accident = wish.hasAccident && !hasInfant(members) ? wish.covers : undefined
  if (!wish.hasTopUp || !wish.topUp) return { base, accident }

  const { beside, ...topUp } = wish.topUp
  // The chosen deductible was for another health sum: now the top-up begins where the health cover ends.
  if (beside !== base.sum) topUp.deductible = deductibleFor(app, base.sum)
  const sums = topUpSums(app, topUp.deductible)
  if (!sums.includes(topUp.sum)) {
    const allowed = sums.filter(sum => allowsTopUp(oldest, sum, topUp.deductible))
    topUp.sum = allowed.findLast(sum => sum < topUp.sum) ?? allowed[0] ?? sums[0]
  }
  return { base, accident, topUp }
}

/** The deductible that equals the sum of the health product, or the next lower one. `bundleRefusal` checks the ages. */
function deductibleFor(app: App, baseSum: number): number {
  const deductibles = topUpDeductibles(app).map(({ deductible }) => deductible)
  const below = deductibles.filter(deductible => deductible <= baseSum)
  return below.length ? Math.max(...below) : deductibles[0]
}

/**
 * The top-up that is proposed beside a health product. It begins where that one ends. If these persons are too old for
 * that, it is the first that they can have.
 */
export function firstTopUp(app: App, baseSum: number, oldest: number): Wish['topUp'] {
  const pairs = topUpDeductibles(app).flatMap(({ deductible, sums }) =>
    sums.map(sum => ({ deductible, sum })),
  )
  const allowed = pairs.filter(({ deductible, sum }) => allowsTopUp(oldest, sum, deductible))
  const usual = deductibleFor(app, baseSum)
  const first = allowed.find(({ deductible }) => deductible === usual) ?? allowed[0]
  return first && { variant: 'Zovorez', ...first, beside: baseSum }
}

const tooOldFor = (what: string, age: number) =>
  `The chosen ${what} cannot be offered (on app) for the age above ${age}. Kindly contact our nearest branch.`

/** Why these persons cannot have this bundle. Their dates of birth may have been corrected since it was chosen. */
export function bundleRefusal(app: App, members: MemberCard[], bundle: Bundle): Refusal | undefined {
  const [self] = members
  for (const member of members) {
    const toast = personRefusal(combinedMembers, { member, self, individual: false }, now())
    if (toast) return { toast }
  }
  const { base, accident, topUp } = bundle
  const oldest = oldestOf(members)
  const isTooHigh = topUp && !allowsTopUp(oldest, topUp.sum, topUp.deductible)
  // An occupation can be corrected on the proposer page, and the page be left before the new income is entered.
  const poor = members.find(member =>
    earns(member.occupationCode ?? '') ? asksOccupation(member.code) && lacksIncome(member) : member === self,
  )
  const refusal = refusalOf([
    [accident && poor, `Accident Orvin goes by the income of ${poor?.title}, who has none.`, 'pa'],
    [accident && hasInfant(members), 'Accident Orvin insures children from the age of 3.', 'pa'],
    [!baseSums(app, base, oldest).includes(base.sum), tooOldFor('Sum Insured', 50), 'sum'],
    [isTooHigh, tooOldFor('combination of Deductible and Sum Insured', 55), 'topup'],
  ])
  return refusal ?? withoutDeath(accident)
}
