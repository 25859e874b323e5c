import { appData } from '../data/app-data'
import { yearsSince } from '../dates'
import { Refusal } from '../protocol'
import { type HealthEnquiry, health } from './health'
import { less, more, payment, wholeInstalment, withTax } from './terms'

const { Age_QB, Members_QB_Offline } = appData
const [alone, couple] = Members_QB_Offline

/** The place of a person's age band. Younger persons belong to the first one. */
function bandOf(row: any, now: Date): number {
  const age = yearsSince(row.InsuredDob, now) ?? 0
  return Math.max(
    0,
    Age_QB.findLastIndex(({ ageTitle }) => age >= Number(ageTitle.match(/\d+/)?.[0])),
  )
}

function rate(table: typeof alone, sum: string | number, band: number): number {
  const row = table.SumInsured.find(({ Amtqb }) => Number(Amtqb) === Number(sum))
  if (!row) throw new Refusal(`There is no sum insured of ${sum}.`)
  return Number(row.Premium[band].PremiumAmt)
}

function yearly({ rows, floater, now, record }: HealthEnquiry): number {
  const bands = rows.map(row => bandOf(row, now))
  const isWaived = record.Risk.CoPay === 'Y'
  const proposer = rows.find(({ Relation }) => Relation === 'SELF') ?? rows[0]
  if ((yearsSince(proposer.InsuredDob, now) ?? 0) < 60) {
    throw new Refusal('This plan insures proposers from the age of 60.')
  }
  const own = rows.map((row, i) => rate(alone, row.SumInsured, bands[i]))
  if (!floater) return more(more(own[0], isWaived ? 20 : 0), Number(rows[0].MedicalLoading))
  const loadings = rows.map((row, i) => (own[i] * Number(row.MedicalLoading)) / 100)
  const loaded = rate(couple, rows[0].SumInsured, Math.max(...bands)) + loadings[0] + loadings[1]
  return isWaived ? loaded + Math.round(Math.trunc(loaded) * 0.2) : loaded
}

export const quenbyBima = health({
  title: 'Quenby Bima',
  productType: 'QuenbyBima',
  individual: 'QBI',
  floater: 'QBF',
  services: { selling: ['QuotePurchase.svc'], payment: 'Payment.svc' },
  result: 'Result_qb',
  policyPrefix: 'KQB',
  yearly,
  chosen: ({ CoPay }) => [`Co-payment ${CoPay === 'Y' ? 'waived' : 'not waived'}`],
  payment(yearly, years, way, floater) {
    const usual = payment(yearly, years, way, floater)
    if (floater) return usual
    // In an individual policy, the premium is rounded to whole rupees before tax, except for one year paid at once.
    if (way !== 'FULL') return { ...usual, premium: wholeInstalment(yearly, usual, way) }
    const term = Number((yearly * years).toFixed(2))
    const premium = years === 1 ? withTax(term) : withTax(Math.round(less(term, usual.savingRate)))
    return { ...usual, premium, saving: withTax(term) - premium }
  },
})
