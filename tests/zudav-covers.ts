import type { CoverBuilder } from '../src/products/zudav-health/CoverBuilder'

const base = {
  PreHospitalization: '90',
  PostHospitalization: '60',
  PreExistingWaitingPeriod: '3',
  NamedIllnessWaitingPeriod: '1',
  RoomAndICURentOptions: 'Y',
  OPDCover: '2000',
  LASIKSurgery: '30000',
}
const options: Record<string, string> = {
  MaternityBenefit: '50000',
  RoadAmbulance: '5000',
  AccompanyingPerson: '500',
  AccidentalDeathSpouse: '200000',
  HomeHealthCare: 'Y',
  CumulativeBonusBooster: 'Y',
  VoluntaryCopay: '20',
}

/** Puts a cover together from something of everything, and goes on. */
export function buildCover(page: CoverBuilder) {
  Object.assign(page.base, base)
  for (const option of page.options.filter(({ name }) => options[name])) {
    page.tick(option, true)
    option.value = options[option.name]
  }
  return page.proceedClick()
}
