import type { App } from '../../app/app'
import type { PremiumTable } from '../../core/master-data'
import { isYes, type MemberCard } from '../../core/members'
import type { SumInsuredOption } from '../../core/sums'
import { QuenbyChoice } from './QuenbyChoice'

/** What all pay for a year, before tax. A couple pays by the elder's age. */
export function quenbyYearly(members: MemberCard[], app: App, option?: SumInsuredOption) {
  const { data } = app
  if (!data) return undefined
  const { Age_QB, Suminsured_QB, Members_QB_Offline, Masters } = data
  const own = Suminsured_QB.find(({ sicode }) => sicode === members[0].insuredCode)
  const sum = (option ?? own)?.suminsured
  const rate = ({ SumInsured }: PremiumTable<{ Amtqb: string | number }>, { age }: MemberCard) => {
    const title = Age_QB.find(({ AgeCode }) => AgeCode === age)?.ageTitle
    const row = SumInsured.find(({ Amtqb }) => Number(Amtqb) === sum)
    return Number(row?.Premium.find(({ AgeLimit }) => AgeLimit === title)?.PremiumAmt)
  }
  const [alone, couple] = Members_QB_Offline
  const isWaived = app.ofSale(QuenbyChoice).coPaymentVal === 'Y'
  const [self, spouse] = members
  if (!spouse) {
    const base = rate(alone, self) * (isWaived ? 1.2 : 1)
    const loading = isYes(self.smoking) ? (Masters.Loading.smokingload[0]?.perc ?? 0) : 0
    return known(base + (base * loading) / 100)
  }
  const elder = (spouse.min ?? 0) > (self.min ?? 0) ? spouse : self
  const loadings = members.map(member => (isYes(member.smoking) ? rate(alone, member) * 0.1 : 0))
  const loaded = rate(couple, elder) + loadings[0] + loadings[1]
  return known(isWaived ? loaded + Math.round(Math.trunc(loaded) * 0.2) : loaded)
}

const known = (amount: number) => (Number.isNaN(amount) ? undefined : amount)
