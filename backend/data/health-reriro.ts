import { ageBands, plan, rateTable, usualInstalments } from './rates'

const PlanType = [
  plan('P001', 'merrow', 1, [300000, 500000, 1000000], { 10000: 10, 25000: 15, 50000: 20 }),
  plan('P002', 'superior', 4, [1500000, 2000000, 2500000], { 50000: 15, 75000: 20, 100000: 25 }),
  plan('P003', 'premier', 7, [5000000, 10000000], { 100000: 15, 250000: 20, 500000: 25 }),
]

export const reriroData = {
  Masters: {
    Age: ageBands,
    PlanType,
    Members: [
      { code: 'SELF', title: 'Self' },
      { code: 'SPOU', title: 'Spouse' },
      { code: 'Live-In Partner', title: 'Live-In Partner' },
      { code: 'SON', title: 'Son' },
      { code: 'DAUG', title: 'Daughter' },
      { code: 'FATH', title: 'Father' },
      { code: 'MOTH', title: 'Mother' },
      { code: 'GRCH', title: 'Grand Child' },
      { code: 'SIB', title: 'Sibling' },
      { code: 'CHLD', title: 'Child' },
      { code: 'GRPA', title: 'Grand Parent' },
    ],
    Installments: usualInstalments,
  },
  Premiums: rateTable(PlanType, 5900),
}
