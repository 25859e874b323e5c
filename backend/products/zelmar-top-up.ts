import { TAX } from '../../src/core/amounts'
import { topUpData } from '../data/zelmar-top-up'
import { yearsSince } from '../dates'
import { Refusal } from '../protocol'
import { type HealthEnquiry, health } from './health'
import { less, more, payment } from './terms'

const { Deductibles, FFactorChild } = topUpData.stu_premium

/** What a person of this age pays alone, and the share of it that each further person of a floater pays. */
function rateOf(row: any, age: number) {
  const deductible = Deductibles.find(({ Amount }) => Amount === Number(row.Deductible))
  const sum = deductible?.SumInsured.find(({ Amt }) => Amt === Number(row.SumInsured))
  const [band, rate] =
    Object.entries(sum?.Premium ?? {}).findLast(([title]) => Number.parseInt(title, 10) <= age) ?? []
  if (!rate) throw new Refusal(`A deductible of ${row.Deductible} has no sum insured of ${row.SumInsured}.`)
  const share = Number(FFactorChild.find(({ Age }) => Age === band)?.FF ?? 0)
  return { rate: row.Plantype === 'Vezav' ? less(rate, 30) : rate, share }
}

/** For a year, before tax and before the discount for several persons. */
function yearly({ rows, floater, now }: HealthEnquiry): number {
  const ages = rows.map(row => yearsSince(row.InsuredDob, now) ?? 0)
  const eldest = ages.indexOf(Math.max(...ages))
  return rows.reduce((total, row, i) => {
    const { rate, share } = rateOf(row, floater ? ages[eldest] : ages[i])
    const premium = floater && i !== eldest ? rate * share : rate
    return total + more(premium, Number(row.MedicalLoading))
  }, 0)
}

export const zelmarTopUp = health({
  title: 'Zelmar Top-up',
  productType: 'topup',
  individual: 'HKI',
  floater: 'HKF',
  smallestFamily: 1,
  services: { selling: ['QuotePurchase.svc'], payment: 'Payment.svc' },
  result: 'Result_topup',
  policyPrefix: 'ZTU',
  // Only the chosen premium tells the variant of the plan.
  chosen: ({ CardDetails }) => [`Plan ${[CardDetails.Request.BeneficiaryDetails.Member].flat()[0].Plantype}`],
  yearly,
  // The discount for several persons is only for customers who pay at once.
  payment: (amount, years, way, floater, { rows }) =>
    payment(way === 'FULL' && rows.length > 1 ? less(amount, 10) : amount, years, way, floater),
  figures: ({ OutputRes, InputParameters }, { premium, saving }) => ({
    OutputRes: { ...OutputRes, TermPremium: ((premium + saving) / (1 + TAX)).toFixed(2) },
    InputParameters,
  }),
})
