import { merrowTables } from '../data/health-merrow'
import { plainDate } from '../dates'
import { type Asked, byAge } from './age-rates'
import { health } from './health'
import { less, more } from './terms'

const { Age_MRW, PlanType_MRW, Suminsured_MRW } = merrowTables.Masters

/** What a person pays for consumables, where the family wants them covered. */
function consumables({ row, enquiry }: Asked): number {
  if (enquiry.record.Risk.Consumable !== 'Y') return 0
  const sums = PlanType_MRW.flatMap(({ suminsured }) => suminsured)
  const sicode = sums.find(({ suminsured }) => suminsured === Number(row.SumInsured))?.sicode
  return Suminsured_MRW.find(entry => entry.sicode === sicode)?.Consumables ?? 0
}

export const healthMerrow = health({
  title: 'Health Merrow',
  productType: 'MRW',
  individual: 'HMI',
  floater: 'HMF',
  smallestFamily: 1,
  // Proposals are saved through the second file from the review on.
  services: { selling: ['MRWQuoteEnquiry.svc', 'HUQuoteEnquiry.svc'], payment: 'MRWPayment.svc' },
  result: 'Result_sig_mrw',
  policyPrefix: 'KMR',
  person: row => ({
    relation: row.InsuredRelation,
    born: plainDate(row.InsuredDob),
    sum: Number(row.SumInsured),
  }),
  yearly: byAge({
    plans: PlanType_MRW,
    ages: Age_MRW,
    premiums: () => merrowTables.Premiums_MRW,
    loading: ({ MedicalLoading, Smoking, Tobacco }) =>
      Number(MedicalLoading) + ([Smoking, Tobacco].includes('Y') ? 10 : 0),
    // Several persons get nothing off in an individual policy.
    individualPremium({ rate, loading }, asked) {
      const extra = consumables(asked)
      return Math.trunc(rate) + Math.trunc(extra) + ((rate + extra) * loading) / 100
    },
    floaterPremium: ({ rate, loading, discount }, asked) =>
      less(more(rate + consumables(asked), loading), discount),
  }),
  chosen: ({ Consumable }) => [`Consumables ${Consumable === 'Y' ? 'covered' : 'not covered'}`],
  figures: ({ OutputRes, InputParameters }, _, { Risk }) => ({
    OutputRes,
    InputParameters: { ...InputParameters, Consumable: Risk.Consumable },
  }),
})
