import { ageBands, familyDiscounts, plan, rateTable, usualInstalments } from './rates'

const lakhs = (...sums: number[]) => sums.map(sum => sum * 1e5)
const PlanType_YRV = [
  plan('P001', 'Mini', 1, lakhs(4), { 10000: 8, 25000: 15, 50000: 20 }),
  plan('P002', 'Medi', 2, lakhs(5, 6, 7, 8, 9, 10), { 10000: 8, 25000: 15, 50000: 20 }),
  plan('P003', 'Max', 8, lakhs(11, 12, 13, 14, 15, 20, 25), { 50000: 15, 75000: 20, 100000: 25 }),
]

const family = [
  { code: 'SELF', title: 'Self' },
  { code: 'SPOU', title: 'Spouse' },
  { code: 'Live-in Partner', title: 'Live-in Partner' },
  { code: 'SON', title: 'Son' },
  { code: 'DAUG', title: 'Daughter' },
  { code: 'FATH', title: 'Father' },
  { code: 'MOTH', title: 'Mother' },
]

export const zudavData = {
  Masters: {
    Age_YRV: ageBands.map((band, i) => ({ ...band, floaterDiscount: familyDiscounts[i] })),
    Members_YRV: family,
    Members_YRV_IND: [
      ...family,
      { code: 'FATHER IN LAW', title: 'Father-In-Law' },
      { code: 'MOTHER IN LAW', title: 'Mother-In-Law' },
      { code: 'BROT', title: 'Brother' },
      { code: 'SIST', title: 'Sister' },
    ],
    PlanType_YRV,
    Installments_YRV: [
      ...usualInstalments,
      { CMCode: 'ANNUALLY', frequencyCode: 'A', frequencyTitle: 'Yearly' },
    ],
  },
  Premiums_YRV: rateTable(PlanType_YRV, 5400, 2),
  CriticalIllnessBooster_X_YRV: rateTable(PlanType_YRV, 310),
  CriticalIllnessBooster_XX_YRV: rateTable(PlanType_YRV, 560),
  /** The premium stands in `suminsured`. */
  RoadAmbulanceCharges_YRV: ageBands.flatMap(({ ageCode: agecode }) => [
    { agecode, roadcharges: 2000, suminsured: 42 },
    { agecode, roadcharges: 5000, suminsured: 95 },
  ]),
}
