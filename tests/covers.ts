import type { Page } from '../src/app/page'
import { OptionalCovers } from '../src/products/zadido-dazar/OptionalCovers'
import { CoverBuilder } from '../src/products/zudav-health/CoverBuilder'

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

/** What is chosen of each cover, by its name. */
export const usualCover: Record<string, string> = { ...base, ...options }

/** Puts a cover together, and goes on. */
export function buildCover(page: CoverBuilder) {
  Object.assign(page.base, base)
  for (const option of page.options.filter(({ name }) => options[name])) {
    page.tick(option, true)
    option.value = options[option.name]
  }
  return page.proceedClick()
}

/** A cover for everybody who can have it. */
export function chooseCovers(page: OptionalCovers) {
  for (const i of page.memberArray.keys()) {
    page.segmentClick(i)
    page.choose('CriticalCare', '300000')
    page.choose('AccidentCare', '500000')
  }
  return page.proceedPremiumPage()
}

/** Passes a page of further covers, where a product has one. */
export async function passCovers(page: Page | undefined) {
  if (page instanceof CoverBuilder) await buildCover(page)
  if (page instanceof OptionalCovers) await chooseCovers(page)
}
