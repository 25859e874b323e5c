import { appData } from '../data/app-data'
import { type AgeRates, byAge } from './age-rates'
import { health, plansOf } from './health'
import { less, more } from './terms'

export const lunorRates: AgeRates = {
  plans: appData.Masters.PlanType_HU,
  ages: appData.Masters.Age_HU,
  premiums: insured =>
    insured.some(({ max }) => max > 61) ? appData.Premiums_HU_A60 : appData.Premiums_HU_B60,
  loading: row => Number(row.MedicalLoading) + (row.Smoking === 'Y' ? 5 : 0) + (row.Tobacco === 'Y' ? 5 : 0),
  individualPremium: ({ rate, loading, discount, deductible }) =>
    less(less(Math.trunc(rate) + (rate * loading) / 100, discount), deductible),
  floaterPremium: ({ rate, loading, discount, deductible }) =>
    less(less(more(rate, loading), discount), deductible),
}

export const healthLunor = health({
  title: 'Health Lunor',
  productType: 'HealthLunor',
  individual: 'HUI',
  floater: 'HUF',
  smallestFamily: 1,
  services: { selling: ['HUQuoteEnquiry.svc'], payment: 'HUPayment.svc' },
  result: 'Result_healthlunor',
  policyPrefix: 'KHU',
  chosen: risk => [plansOf(risk)],
  yearly: byAge(lunorRates),
})
