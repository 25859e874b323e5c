import { rupees } from '../../core/amounts'
import { inYears } from '../../core/words'
import {
  accidentalDeathPremiums,
  accidentBoosterPremiums,
  accompanyingPremiums,
  basePercents,
  copayDiscounts,
  flatPremiums,
  lasikPremiums,
  maternityPremiums,
  opdPremiums,
} from './covers'
import type { BaseCover, Covers, OptionalCover } from './HealthYRVService'

export type OptionName = keyof OptionalCover | 'AccidentalDeath' | 'AccidentalDeathSpouse' | 'VoluntaryCopay'

/** A cover and what can be chosen for it: whatever has a price. */
export interface Choices<Name extends string> {
  name: Name
  label: string
  /** What a toast calls it. */
  cover?: string
  choices: { code: string; title: string }[]
}

const choicesOf = (prices: object, title: (code: string) => string) =>
  Object.keys(prices)
    .sort((one, other) => Number(one) - Number(other))
    .map(code => ({ code, title: title(code) }))

const amount = (code: string) => rupees(code)
const days = (code: string) => `${code} days`
const times = (code: string) => `${code} times the sum insured`
const yes = [{ code: 'Y', title: 'Yes' }]

export const baseChoices = (suminsured: number): Choices<keyof BaseCover>[] => [
  {
    name: 'PreHospitalization',
    label: 'Before hospital',
    choices: choicesOf(basePercents.PreHospitalization, days),
  },
  {
    name: 'PostHospitalization',
    label: 'After hospital',
    choices: choicesOf(basePercents.PostHospitalization, days),
  },
  {
    name: 'PreExistingWaitingPeriod',
    label: 'Wait: earlier illnesses',
    choices: choicesOf(basePercents.PreExistingWaitingPeriod, inYears),
  },
  {
    name: 'NamedIllnessWaitingPeriod',
    label: 'Wait: named illnesses',
    choices: choicesOf(basePercents.NamedIllnessWaitingPeriod, inYears),
  },
  {
    name: 'RoomAndICURentOptions',
    label: 'Room',
    choices: [
      { code: 'N', title: 'Any room' },
      { code: 'Y', title: 'Shared room' },
    ],
  },
  { name: 'OPDCover', label: "Doctor's visits", choices: choicesOf(opdPremiums(suminsured), amount) },
  { name: 'LASIKSurgery', label: 'Eye surgery', choices: choicesOf(lasikPremiums, amount) },
]

/** In the order in which the agent is told what is missing. */
export const optionChoices: Choices<OptionName>[] = [
  {
    name: 'MaternityBenefit',
    label: 'Maternity',
    cover: 'Maternity Benefit',
    choices: choicesOf(maternityPremiums, amount),
  },
  {
    name: 'RoadAmbulance',
    label: 'Road ambulance',
    cover: 'Road Ambulance',
    choices: choicesOf({ 2000: 0, 5000: 0 }, amount),
  },
  {
    name: 'DailyHospitalCash',
    label: 'Cash for each day in hospital',
    cover: 'Daily Hospital Cash',
    choices: choicesOf(flatPremiums.DailyHospitalCash, amount),
  },
  {
    name: 'EmergencyAirAmbulance',
    label: 'Air ambulance',
    cover: 'Emergency Air Ambulance',
    choices: choicesOf(flatPremiums.EmergencyAirAmbulance, amount),
  },
  {
    name: 'ConvalescenceBenefit',
    label: 'Convalescence',
    cover: 'Convalescence Benefit',
    choices: choicesOf(flatPremiums.ConvalescenceBenefit, amount),
  },
  {
    name: 'AccidentalDeath',
    label: 'Accidental death: Self',
    cover: 'Accidental Death',
    choices: choicesOf(accidentalDeathPremiums, amount),
  },
  {
    name: 'AccidentalDeathSpouse',
    label: 'Accidental death: partner',
    cover: 'Accidental Death',
    choices: choicesOf(accidentalDeathPremiums, amount),
  },
  {
    name: 'CriticalIllnessBooster',
    label: 'More for critical illness',
    cover: 'Critical Illness Booster',
    choices: choicesOf({ 1.5: 0, 2: 0 }, times),
  },
  {
    name: 'AccidentBooster',
    label: 'More after an accident',
    cover: 'Accident Booster',
    choices: choicesOf(accidentBoosterPremiums, times),
  },
  {
    name: 'AccompanyingPerson',
    label: 'Somebody with the child, a day',
    cover: 'Accompanying Person',
    choices: choicesOf(accompanyingPremiums, amount),
  },
  { name: 'NonMedicalAndConsumablesExpCover', label: 'Consumables', choices: yes },
  { name: 'HomeHealthCare', label: 'Care at home', choices: yes },
  { name: 'AlternativeTreatments', label: 'Alternative treatments', choices: yes },
  { name: 'CumulativeBonusBooster', label: 'Higher no-claim bonus', choices: yes },
  {
    name: 'VoluntaryCopay',
    label: 'Customer pays a share of each bill',
    cover: 'Voluntary Co-Payment',
    choices: choicesOf(copayDiscounts, code => `${code}%`),
  },
]

/** The covers that all members share, in words. */
export function inWords({ BaseCover, OptionalCover, Discounting }: Covers): Record<string, string> {
  const chosen: Partial<Record<string, string>> = { ...BaseCover, ...OptionalCover, ...Discounting }
  // The highest sums have every choice.
  const all = [...baseChoices(Number.POSITIVE_INFINITY), ...optionChoices]
  const taken = all.map(({ name, label, choices }) => [
    label,
    choices.find(({ code }) => code === chosen[name])?.title,
  ])
  return Object.fromEntries(taken.filter(([, title]) => title))
}
