import { appData } from '../data/app-data'
import { type Asked, byAge, type Rated } from './age-rates'
import { health } from './health'
import { less, more } from './terms'

type Prices = Record<string, number>

/** Per cents on the rate, one after the other. */
const percents: Record<string, Prices> = {
  PreHospitalization: { 30: -1, 90: 3.5 },
  PostHospitalization: { 60: -1, 120: 3.5 },
  PreExistingWaitingPeriod: { 1: 4, 3: -1.5, 4: -2.5 },
  NamedIllnessWaitingPeriod: { 1: 4 },
}
const sharedRoom: Prices = { 4: 10, 5: 8.5, 6: 8, 7: 7.5, 8: 7.25, 9: 7, 10: 6.5, 11: 6.25, 12: 6, 13: 5.7 }
Object.assign(sharedRoom, { 14: 5.25, 15: 5 })

/** Rupees a year for everybody. */
const amounts: Record<string, Prices> = {
  OPDCover: { 2000: 240, 3000: 360, 5000: 600, 7500: 900, 10000: 1200 },
  LASIKSurgery: { 30000: 124, 50000: 207, 75000: 310, 100000: 414 },
  EmergencyAirAmbulance: { 100000: 94, 300000: 187, 500000: 187 },
  DailyHospitalCash: { 250: 108, 500: 215, 1000: 430, 1500: 645, 2000: 860, 2500: 1075 },
  ConvalescenceBenefit: { 5000: 15, 10000: 30 },
  NonMedicalAndConsumablesExpCover: { Y: 646 },
  HomeHealthCare: { Y: 329 },
  AlternativeTreatments: { Y: 247 },
}
const smallestVisits: Prices = { 2000: 48, 3000: 72 }
const withChild: Prices = { 250: 78, 500: 156, 750: 235, 1000: 313, 1500: 469, 2000: 626 }
const accidentalDeath: Prices = { 100000: 59, 200000: 118, 300000: 178, 400000: 237, 500000: 296 }
const accidentBooster: Prices = { 1.5: 11, 2: 19 }
/** By the first age of a band. */
const maternity: Record<string, Prices> = {
  30000: { 18: 980, 26: 1240, 31: 1060 },
  50000: { 18: 1570, 26: 1990, 31: 1700 },
}
const lateMaternity: Prices = { 30000: 610, 50000: 975 }

/** The covers that an enquiry asks for, as one person pays them. */
function withCovers(rate: number, { row, band, enquiry }: Asked): number {
  const { BaseCover, OptionalCover } = enquiry.record.Risk
  const chosen: Record<string, string> = { ...BaseCover, ...OptionalCover }
  const lakhs = row.SumInsured / 1e5
  const steps = Object.entries(percents).map(([name, prices]) => prices[chosen[name]] ?? 0)
  if (chosen.RoomAndICURentOptions === 'Y') steps.push(-(sharedRoom[lakhs] ?? 0))
  const base = steps.reduce(more, rate)
  const sums = Object.entries(amounts).map(([name, prices]) => prices[chosen[name]] ?? 0)
  if (lakhs <= 4) sums[0] = smallestVisits[chosen.OPDCover] ?? 0
  const booster = { 1.5: appData.CriticalIllnessBooster_X_YRV, 2: appData.CriticalIllnessBooster_XX_YRV }[
    chosen.CriticalIllnessBooster
  ]
  const sicode = appData.Masters.PlanType_YRV.flatMap(({ suminsured }) => suminsured).find(
    ({ suminsured }) => suminsured === Number(row.SumInsured),
  )?.sicode
  const isParent = ['SELF', 'SPOU', 'LIVE-IN PARTNER'].includes(row.Relation.toUpperCase())
  sums.push(
    booster?.find(({ agecode, sicode: code }) => agecode === band.ageCode && code === sicode)?.rate ?? 0,
    appData.RoadAmbulanceCharges_YRV.find(
      ({ agecode, roadcharges }) => agecode === band.ageCode && `${roadcharges}` === chosen.RoadAmbulance,
    )?.suminsured ?? 0,
    isParent
      ? (maternity[chosen.MaternityBenefit]?.[band.min] ?? lateMaternity[chosen.MaternityBenefit] ?? 0)
      : 0,
    (accidentBooster[chosen.AccidentBooster] ?? 0) * lakhs,
    band.min ? 0 : (withChild[chosen.AccompanyingPerson] ?? 0),
    accidentalDeath[row.AccidentalDeath] ?? 0,
    chosen.CumulativeBonusBooster === 'Y' ? base * 0.12 : 0,
  )
  return sums.reduce((sum, amount) => sum + amount, base)
}

function premium({ rate, loading, discount }: Rated, at: Asked): number {
  const { VoluntaryCopay, VoluntarilyDeductible } = at.enquiry.record.Risk.Discounting
  const borne = appData.Masters.PlanType_YRV.find(
    ({ title }) => title.toLowerCase() === at.row.CoverType.toLowerCase(),
  )?.detavailable?.find(({ amount }) => amount === Number(VoluntarilyDeductible))
  const copay = { 10: 8, 20: 15, 30: 25 }[String(VoluntaryCopay)] ?? 0
  return [discount, borne?.perc ?? 0, copay].reduce(less, more(withCovers(rate, at), loading))
}

export const zudavHealth = health({
  title: 'Zudav Health',
  productType: 'YRV',
  individual: 'YRI',
  floater: 'YRF',
  smallestFamily: 1,
  services: { selling: ['YRVQuoteEnquiry.svc'], payment: 'YRVPayment.svc' },
  result: 'Result_yrv',
  policyPrefix: 'KYR',
  yearly: byAge({
    plans: appData.Masters.PlanType_YRV,
    ages: appData.Masters.Age_YRV,
    premiums: () => appData.Premiums_YRV,
    loading: ({ MedicalLoading, Smoking }) => Number(MedicalLoading) + (Smoking === 'Y' ? 10 : 0),
    individualPremium: premium,
    floaterPremium: premium,
  }),
  figures: ({ OutputRes, InputParameters }, { premium, loadingRate }) => ({
    OutputRes: {
      ...OutputRes,
      GrossPremInstallmentIncGST: premium.toFixed(2),
      FamilyDiscountRate: String(loadingRate),
    },
    InputParameters,
  }),
})
