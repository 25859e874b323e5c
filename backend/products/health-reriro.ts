import { appData } from '../data/app-data'
import { type AgeRates, byAge } from './age-rates'
import { health } from './health'
import { less, more } from './terms'

export const reriroRates: AgeRates = {
  plans: appData.Masters.PlanType,
  ages: appData.Masters.Age,
  premiums: () => appData.Premiums,
  loading: row => Number(row.MedicalLoading),
  individualPremium: ({ rate, loading, discount, deductible }) =>
    more(less(rate, discount + deductible), loading),
  floaterPremium: ({ rate, loading, discount, deductible }) =>
    less(more(less(rate, discount), loading), deductible),
}

export const healthReriro = health({
  title: 'Health Reriro',
  productType: 'HKL',
  individual: 'HKI',
  floater: 'HKF',
  services: { selling: ['QuotePurchase.svc'], payment: 'Payment.svc' },
  result: 'Result',
  policyPrefix: 'HKL',
  yearly: byAge(reriroRates),
})
