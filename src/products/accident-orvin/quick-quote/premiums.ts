import { TAX } from '../../../core/amounts'
import type { MemberCard } from '../../../core/members'
import { type CoverCode, mainCovers } from '../../../kits/covers/covers'
import { instalmentRows, type PremiumRow, termRows } from '../../../kits/quick-quote/premium'
import type { Frequency, Tables, TermRule } from '../../../kits/quick-quote/terms'
import { isChild } from '../relations'
import { coverRates } from './rates'

/** What decides on somebody's limits and premiums. */
export interface Person {
  title: string
  riskClass: number
  occupationCode: string
  income: number
}

export const personOf = (card: MemberCard): Person => ({
  title: card.title,
  riskClass: isChild(card) ? 1 : Number(card.occupationCategory),
  occupationCode: card.occupationCode ?? '',
  income: Number(card.annualIncome) || 0,
})

const isSportsPerson = ({ riskClass, occupationCode }: Person) => riskClass === 2 && occupationCode === 'SPOT'

/** The second child has two more covers, which only the back end can price. */
const pricedOnline: CoverCode[] = ['AS', 'CP']

export function coversFor(person: Person, self: Person): CoverCode[] {
  const codes = Object.keys(coverRates) as CoverCode[]
  const offered = codes.filter(code => {
    if (code === 'TT') return !isChild(person) && !isSportsPerson(self) && !isSportsPerson(person)
    return code !== 'RF' || person.title === 'Self'
  })
  return person.title === 'Child2' ? [...offered, ...pricedOnline] : offered
}

/** The highest amount on offer. That of a main cover depends on the income, and nobody gets more than Self. */
export function mostOf(code: CoverCode, person: Person, self: Person): number {
  const rate = coverRates[code]
  if (!rate) return 0
  const { most, months, childMost } = rate
  const place = person.riskClass - 1
  const cap = (isChild(person) && childMost) || (typeof most === 'number' ? most : most[place])
  if (!mainCovers.includes(code)) return cap
  const months10000 = (person.income * (months?.[place] ?? 0)) / 12 / 10000
  const earned = person.income ? Math.floor(months10000) * 10000 : cap
  return Math.min(cap, earned, person.title === 'Self' ? earned : mostOf(code, self, self))
}

/** A year's premium, before tax and never rounded. */
export function coverPremium(code: CoverCode, amount: number, person: Person, self: Person): number {
  const rate = coverRates[code]
  if (!rate) return 0
  const { riskClass } = isChild(person) && rate.childClass ? self : person
  return (amount * rate.rate[riskClass - 1] * (rate.factor ?? 1)) / 1000
}

const percents: Partial<Record<Frequency, number>> = { M: 5, Q: 4, HY: 3 }
const longTerm = (years: number) => (years - 1) * 5
const terms: TermRule = {
  termPercent: longTerm,
  optionPercent: longTerm,
  loading: frequency => percents[frequency],
}
/** The rules above need none of the master data's tables. */
const noTables = {} as Tables

/** What the customer pays for each term, by a yearly premium before the family's discount. */
export function premiumList(yearly: number, policyType: string, way: Frequency): PremiumRow[] {
  const base = policyType === 'PATI' ? yearly : yearly - (yearly * 10) / 100
  if (way !== 'OT') return instalmentRows(base, way, noTables, terms)
  return termRows(base, noTables, terms).map(row => {
    const gross = base * row.years
    // The tax on the full price is rounded before it is added.
    return { ...row, full: row.discount ? Math.round(gross + Math.round(gross * TAX)) : row.pay }
  })
}
