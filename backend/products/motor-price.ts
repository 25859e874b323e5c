import dayjs from 'dayjs'
import { TAX } from '../../src/core/amounts'
import { newValues } from '../data/vehicles'
import { Refusal } from '../protocol'

export interface Rates {
  /** Per cent of the insured value. */
  ownDamage: number
  thirdParty: number
  ownerDriver: number
  /** Their names in enquiry and answer, and the price: below 5 it is per cent of the insured value, else rupees. */
  addOns: [asked: string, answered: string, price: number][]
}

const share = (amount: number, percent: number) => Math.round((amount * percent) / 100)

/** The values that a vehicle can be insured for: around what it is worth at its age. */
function insuredValues({ ModelCode, RegistrationDate }: any, now: Date): number[] {
  const value = newValues.get(ModelCode)
  const [day, month, year] = String(RegistrationDate).split('-').map(Number)
  if (!value || !year) throw new Refusal('This vehicle is not known.')
  const age = Math.max(0, dayjs(now).diff(new Date(year, month - 1, day), 'year'))
  const middle = Math.round(value * 0.95 * 0.9 ** age)
  return [90, 95, 100, 105, 110].map(percent => share(middle, percent))
}

/** What a vehicle costs for a year: every line of the premium, and the largest discount. */
export function premiumOf(
  { Vehicle, AdditionalBenefit, Cover }: any,
  bonus: string,
  rates: Rates,
  now: Date,
) {
  const values = insuredValues(Vehicle, now)
  const value = Number(Vehicle.IDV) || values[2]
  if (!values.includes(value)) throw new Refusal('This insured value is not on offer.')
  const benefit = AdditionalBenefit
  const amount = (member: string) => Number(benefit[member]) || 0
  const own = Cover !== 'LO'
  const others = Cover !== 'OD'
  const od = own ? share(value, rates.ownDamage) : 0
  const ncb = share(od, amount(bonus))
  const largest = share(od, 10)
  const lines: Record<string, number> = {
    od,
    electAmt: own ? share(amount('ElectricalAccessoriesValues'), 4) : 0,
    nelectAmt: own ? share(amount('NonElectricalAccessoriesValues'), 4) : 0,
    biFuelKit: own ? share(amount('BiFuelKit'), 4) : amount('BiFuelKit') && 60,
    tp: others ? rates.thirdParty : 0,
    ncb: -ncb,
    discount: -Math.min(amount('Discount'), largest),
    ownerDriver: benefit.CPAReq === 'Y' && others ? rates.ownerDriver * (amount('CPAYear') || 1) : 0,
    copassanger: others ? share(amount('PACoverForUnnamedPassengers'), 0.1) : 0,
    paidDriver: others ? share(amount('PAPaidDriverSumInsured'), 0.05) * amount('PACoverForPaidDriver') : 0,
    driveremp: 50 * amount('LegalLiabilitytoPaidDriver'),
    otheremp: 50 * amount('LegalLiabilityForOtherEmployees'),
  }
  for (const [asked, answered, price] of rates.addOns) {
    lines[answered] = own && benefit[asked] === 'Y' ? (price < 5 ? share(value, price) : price) : 0
  }
  const net = Object.values(lines).reduce((total, line) => total + line, 0)
  return { lines, net, values, largest }
}

/** With tax, and the cess of Kerala. */
export function withTaxes(net: number, state: string) {
  const GST = share(net, 100 * TAX)
  const keralaCess = state === 'Kerala' ? share(net, 1) : 0
  return { netPrem: net, GST, keralaCess, total_prem: net + GST + keralaCess }
}
