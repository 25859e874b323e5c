import { appData } from '../data/app-data'
import { less, more, type Product } from './pricing'

export const healthReriro: Product = {
  title: 'Health Reriro',
  productType: 'HKL',
  individual: 'HKI',
  floater: 'HKF',
  smallestFamily: 2,
  services: { selling: 'QuotePurchase.svc', payment: 'Payment.svc' },
  result: 'Result',
  policyPrefix: 'HKL',
  plans: appData.Masters.PlanType,
  ages: appData.Masters.Age,
  premiums: () => appData.Premiums,
  loading: row => Number(row.MedicalLoading),
  individualPremium: ({ rate, loading, discount, deductible }) =>
    more(less(rate, discount + deductible), loading),
  floaterPremium: ({ rate, loading, discount, deductible }) =>
    less(more(less(rate, discount), loading), deductible),
}
