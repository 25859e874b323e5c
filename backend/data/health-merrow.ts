import { ageBands, plan, rateTable, usualInstalments } from './rates'

const PlanType_MRW = [
  plan('P001', 'merrow', 1, [300000, 500000, 1000000], {}),
  plan('P002', 'superior', 4, [1500000, 2000000, 2500000], {}),
  plan('P003', 'premier', 7, [5000000, 10000000], {}),
]
const Installments_MRW = [
  ...usualInstalments,
  { CMCode: 'ANNUALLY', frequencyCode: 'A', frequencyTitle: 'Yearly' },
]

/** A quick quote calls the partner otherwise. */
const family = (partner = 'Live-In Partner') => [
  { code: 'SELF', title: 'Self' },
  { code: 'SPOU', title: 'Spouse' },
  { code: partner, title: partner },
  { code: 'SON', title: 'Son' },
  { code: 'DAUG', title: 'Daughter' },
  { code: 'FATH', title: 'Father' },
  { code: 'MOTH', title: 'Mother' },
  { code: 'FATHER-IN-LAW', title: 'Father-In-Law' },
  { code: 'MOTHER-IN-LAW', title: 'Mother-In-Law' },
]

export const merrowData = {
  Masters: {
    Members_MRW: family(),
    Members_MRW_IND: [
      ...family(),
      { code: 'GRAND FATHER', title: 'Grand Father' },
      { code: 'GRAND MOTHER', title: 'Grand Mother' },
      { code: 'GRAND SON', title: 'Grand Son' },
      { code: 'GRAND DAUGHTER', title: 'Grand Daughter' },
      { code: 'BROT', title: 'Brother' },
      { code: 'SIST', title: 'Sister' },
      { code: 'SON IN LAW', title: 'Son-In-Law' },
      { code: 'DAUGHTER IN LAW', title: 'Daughter-In-Law' },
    ],
    PlanType_MRW,
    Installments_MRW,
  },
}

/** The tables that the app fetches apart from the others. */
export const merrowTables = {
  Masters: {
    Age_MRW: ageBands,
    Members_MRW: family('Live-in Relationship'),
    PlanType_MRW,
    Installments_MRW,
    /** What consumables add to a person's yearly premium. */
    Suminsured_MRW: PlanType_MRW.flatMap(({ suminsured }) => suminsured).map(({ sicode, suminsured }) => ({
      sicode,
      Consumables: Number((412.5 * Math.cbrt(suminsured / 5e5)).toFixed(2)),
    })),
  },
  Premiums_MRW: rateTable(PlanType_MRW, 5620, 2),
}
