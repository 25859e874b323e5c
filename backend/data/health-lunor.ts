import { ageBands, plan, rateTable, usualInstalments } from './rates'

const PlanType_HU = [
  plan('P001', 'Classic', 1, [300000, 500000, 1000000], { 10000: 8, 25000: 15, 50000: 20 }),
  plan('P002', 'Platinum', 4, [1500000, 2000000, 2500000, 3000000, 3500000], {
    50000: 15,
    75000: 20,
    100000: 25,
  }),
  plan('P003', 'Signature', 9, [5000000, 10000000], { 100000: 15, 250000: 20, 500000: 25 }),
]

const family = [
  { code: 'SELF', title: 'Self' },
  { code: 'SPOU', title: 'Spouse' },
  { code: 'Live-In Partner', title: 'Live-In Partner' },
  { code: 'SON', title: 'Son' },
  { code: 'DAUG', title: 'Daughter' },
]

export const lunorData = {
  Masters: {
    Age_HU: ageBands,
    PlanType_HU,
    Members_HU: family,
    Members_HU_IND: [
      ...family,
      { code: 'FATH', title: 'Father' },
      { code: 'MOTH', title: 'Mother' },
      { code: 'FATHER IN LAW', title: 'Father-In-Law' },
      { code: 'MOTHER IN LAW', title: 'Mother-In-Law' },
      { code: 'GRAND FATHER', title: 'Grand Father' },
      { code: 'GRAND MOTHER', title: 'Grand Mother' },
      { code: 'GRAND SON', title: 'Grand Son' },
      { code: 'GRAND DAUGHTER', title: 'Grand Daughter' },
      { code: 'BROT', title: 'Brother' },
      { code: 'SIST', title: 'Sister' },
      { code: 'SON IN LAW', title: 'Son-In-Law' },
      { code: 'DAUGHTER IN LAW', title: 'Daughter-In-Law' },
    ],
    Installments_HU: [
      ...usualInstalments,
      { CMCode: 'ANNUALLY', frequencyCode: 'A', frequencyTitle: 'Yearly' },
    ],
  },
  /** The rates of a family with somebody above 61, and of all others. */
  Premiums_HU_A60: rateTable(PlanType_HU, 6720.45, 2),
  Premiums_HU_B60: rateTable(PlanType_HU, 6150.35, 2),
}
