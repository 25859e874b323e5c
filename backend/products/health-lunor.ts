import { appData } from '../data/app-data'
import { less, more, type Product } from './pricing'

export const healthLunor: Product = {
  title: 'Health Lunor',
  productType: 'HealthLunor',
  individual: 'HUI',
  floater: 'HUF',
  smallestFamily: 1,
  services: { selling: 'HUQuoteEnquiry.svc', payment: 'HUPayment.svc' },
  result: 'Result_healthlunor',
  policyPrefix: 'KHU',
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
