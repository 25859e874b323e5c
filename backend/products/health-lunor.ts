import { appData } from '../data/app-data'
import { less, more, type Product } from './pricing'

export const healthLunor: Product = {
  title: 'Health Lunor',
  productType: 'HealthLunor',
  individual: 'HUI',
  floater: 'HUF',
  smallestFamily: 1,
  result: 'Result_healthlunor',
  policyPrefix: 'KHU',
  plans: appData.Masters.PlanType_HU,
  ages: appData.Masters.Age_HU,
  premiums: insured =>
    insured.some(({ max }) => max > 61) ? appData.Premiums_HU_A60 : appData.Premiums_HU_B60,
  deductibles: {
    classic: { 10000: 8, 25000: 15, 50000: 20 },
    platinum: { 50000: 15, 75000: 20, 100000: 25 },
    signature: { 100000: 15, 250000: 20, 500000: 25 },
  },
  loading: row => Number(row.MedicalLoading) + (row.Smoking === 'Y' ? 5 : 0) + (row.Tobacco === 'Y' ? 5 : 0),
  individualPremium: ({ rate, loading, discount, deductible }) =>
    less(less(Math.trunc(rate) + (rate * loading) / 100, discount), deductible),
  floaterPremium: ({ rate, loading, discount, deductible }) =>
    less(less(more(rate, loading), discount), deductible),
}
