// The names stand in this order in the records of the back end.
export const baseNames = [
  'PreHospitalization',
  'PostHospitalization',
  'PreExistingWaitingPeriod',
  'NamedIllnessWaitingPeriod',
  'RoomAndICURentOptions',
  'OPDCover',
  'LASIKSurgery',
] as const
export const optionalNames = [
  'MaternityBenefit',
  'RoadAmbulance',
  'EmergencyAirAmbulance',
  'DailyHospitalCash',
  'ConvalescenceBenefit',
  'AccompanyingPerson',
  'CriticalIllnessBooster',
  'AccidentBooster',
  'NonMedicalAndConsumablesExpCover',
  'HomeHealthCare',
  'AlternativeTreatments',
  'CumulativeBonusBooster',
] as const

/** What each choice adds to the premium or takes off, in per cent. A choice that is missing changes nothing. */
export const basePercents = {
  PreHospitalization: { 30: -1, 60: 0, 90: 3.5 },
  PostHospitalization: { 60: -1, 90: 0, 120: 3.5 },
  PreExistingWaitingPeriod: { 1: 4, 2: 0, 3: -1.5, 4: -2.5 },
  NamedIllnessWaitingPeriod: { 1: 4, 2: 0 },
}

/** A person's yearly premium for doctor's visits. Sums insured up to four lakhs have fewer choices. */
export const opdPremiums = (suminsured: number): Record<string, number> =>
  suminsured > 4e5 ? { 2000: 240, 3000: 360, 5000: 600, 7500: 900, 10000: 1200 } : { 2000: 48, 3000: 72 }

export const lasikPremiums: Record<string, number> = { 30000: 124, 50000: 207, 75000: 310, 100000: 414 }

/** A year's premium of a person for optional covers that cost everybody the same. */
export const flatPremiums = {
  EmergencyAirAmbulance: { 100000: 94, 300000: 187, 500000: 187 },
  DailyHospitalCash: { 250: 108, 500: 215, 1000: 430, 1500: 645, 2000: 860, 2500: 1075 },
  ConvalescenceBenefit: { 5000: 15, 10000: 30 },
  NonMedicalAndConsumablesExpCover: { Y: 646 },
  HomeHealthCare: { Y: 329 },
  AlternativeTreatments: { Y: 247 },
}

/** For children only. */
export const accompanyingPremiums = { 250: 78, 500: 156, 750: 235, 1000: 313, 1500: 469, 2000: 626 }
export const accidentalDeathPremiums = { 100000: 59, 200000: 118, 300000: 178, 400000: 237, 500000: 296 }

/** Each premium with the highest age that pays it. Older persons pay the last one. */
export const maternityPremiums: Record<string, [maxL: number, premium: number][]> = {
  30000: [
    [25, 980],
    [30, 1240],
    [35, 1060],
    [40, 610],
  ],
  50000: [
    [25, 1570],
    [30, 1990],
    [35, 1700],
    [40, 975],
  ],
}

/** For each lakh of the sum insured. */
export const accidentBoosterPremiums = { 1.5: 11, 2: 19 }

/** The share of every bill that the insured pay, with the per cent that it takes off the premium. */
export const copayDiscounts = { 10: 8, 20: 15, 30: 25 }

/** Per cent off for a shared room, by lakhs of the sum insured. */
export const roomDiscounts: Record<string, number> = {
  4: 10,
  5: 8.5,
  6: 8,
  7: 7.5,
  8: 7.25,
  9: 7,
  10: 6.5,
  11: 6.25,
  12: 6,
  13: 5.7,
  14: 5.25,
  15: 5,
}

/** Per cent off for each deductible. Sums insured above ten lakhs have other deductibles. */
export const deductibleDiscounts = (suminsured: number): Record<string, number> =>
  suminsured <= 1e6 ? { 10000: 8, 25000: 15, 50000: 20 } : { 50000: 15, 75000: 20, 100000: 25 }
