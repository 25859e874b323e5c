import { appData } from '../data/app-data'
import { less, more, type Product } from './pricing'

export const healthReriro: Product = {
  title: 'Health Reriro',
  productType: 'HKL',
  individual: 'HKI',
  floater: 'HKF',
  smallestFamily: 2,
  result: 'Result',
  policyPrefix: 'HKL',
  plans: appData.Masters.PlanType,
  ages: appData.Masters.Age,
  premiums: () => appData.Premiums,
  deductibles: {
    merrow: { 10000: 10, 25000: 15, 50000: 20 },
    superior: { 50000: 15, 75000: 20, 100000: 25 },
    premier: { 100000: 15, 250000: 20, 500000: 25 },
  },
  loading: row => Number(row.MedicalLoading),
  individualPremium: ({ rate, loading, discount, deductible }) =>
    more(less(rate, discount + deductible), loading),
  floaterPremium: ({ rate, loading, discount, deductible }) =>
    less(more(less(rate, discount), loading), deductible),
}
