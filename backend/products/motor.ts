import dayjs from 'dayjs'
import { rupees } from '../../src/core/amounts'
import { bikeModels, carModels } from '../data/vehicles'
import { isoDate } from '../dates'
import { premiumOf, type Rates, withTaxes } from './motor-price'
import { firstUnmet, type Product } from './product'

interface Kind extends Pick<Product, 'title' | 'productType' | 'policyPrefix' | 'services'> {
  rates: Rates
  /** The member of `AdditionalBenefit` that holds the no-claim bonus of the new policy. */
  bonus: string
}

const asTexts = (figures: Record<string, number>) =>
  Object.fromEntries(Object.entries(figures).map(([name, figure]) => [name, String(figure)]))

/** A vehicle with its covers: nobody's age or health counts. */
function motor({ rates, bonus, ...product }: Kind): Product {
  return {
    ...product,
    policyTypes: [],
    namesQuotation: true,
    price({ Client, Risk }, now) {
      const { lines, net, values, largest } = premiumOf(Risk, bonus, rates, now)
      const paid = withTaxes(net, Client.Address1.State)
      const IDV = Object.fromEntries(values.map((value, i) => [`IDV_val${i + 1}`, String(value)]))
      const Premium = asTexts({ ...lines, ...paid })
      const RiskType = Risk.Cover === 'OD' ? 'TWO' : 'KTW'
      const answer = { RiskType, CPAYear: Risk.AdditionalBenefit.CPAYear, Premium }
      return {
        members: [],
        offers: [{ Installment: 'FULL', Duration: '1', premium: paid.total_prem, answer }],
        data: () => ({ IDV_Details: IDV, IDV_Details_Prev: IDV, MaxDiscount: String(-largest) }),
      }
    },
    lacks(record) {
      const { Vehicle, PreviousInsDtls, PreviousTPInsDtls, AdditionalBenefit, Cover } = record.Risk
      const { RollOverList, NewVehicle } = PreviousInsDtls
      const isNew = NewVehicle === 'Y'
      const nominee = AdditionalBenefit.CPA.CPANomName
      return firstUnmet(
        [
          [3, isNew || Vehicle.RegistrationNo, 'The registration number is missing.'],
          [3, Vehicle.EngineNo && Vehicle.ChassiNo, 'The engine or chassis number is missing.'],
          [
            3,
            isNew || (RollOverList.InsuredName && RollOverList.PolicyNo),
            'The previous policy is missing.',
          ],
          [
            3,
            isNew || Cover !== 'OD' || PreviousTPInsDtls.TPPolicyNumber,
            'The third party policy is missing.',
          ],
          [6, AdditionalBenefit.CPAReq !== 'Y' || nominee !== 'Legal Hair', 'The nominee is missing.'],
        ],
        record,
      )
    },
    firstDay({ Risk: { PreviousInsDtls } }, now) {
      const { NewVehicle, IsPolicyExpired, RollOverList } = PreviousInsDtls
      const today = dayjs(now).startOf('day')
      if (NewVehicle === 'Y') return today.toDate()
      if (IsPolicyExpired === 'Y') return today.add(2, 'day').toDate()
      // Nobody pays two insurers for the same day.
      const end = isoDate(RollOverList.PreviousPolExpDt)
      const next = dayjs(end).add(1, 'day')
      return (end && next.isAfter(today) ? next : today).toDate()
    },
    covers: ({ Risk: { Vehicle, Cover, AdditionalBenefit } }) => [
      {
        title: [modelNames.get(Vehicle.ModelCode), Vehicle.RegistrationNo].filter(Boolean).join(', '),
        facts: [
          coverNames[Cover],
          Cover === 'LO' ? '' : `Insured value ${rupees(Vehicle.IDV)}`,
          AdditionalBenefit.CPAReq === 'Y' ? `Owner-driver, nominee ${AdditionalBenefit.CPA.CPANomName}` : '',
        ].filter(Boolean),
      },
    ],
  }
}

const coverNames: Record<string, string> = {
  CO: 'Own damage and third party',
  OD: 'Own damage',
  LO: 'Third party',
}
const modelNames = new Map([...bikeModels, ...carModels].map(({ VehCode, Make }) => [VehCode, Make]))

export const twoWheeler = motor({
  title: 'Two-wheeler',
  productType: 'Motor',
  policyPrefix: 'TWP',
  services: { selling: ['MotorQuoteEnquiry.svc'], payment: 'MotorPayment.svc', enquiry: 'ENQ_Policy_V1' },
  bonus: 'NCB',
  rates: {
    ownDamage: 1.7,
    thirdParty: 714,
    ownerDriver: 275,
    addOns: [
      ['ZeroDepreciation', 'addOn_zerodep', 0.6],
      ['RoadSideAssistance', 'addOn_roadSide', 99],
      ['Consumables', 'addOn_consum', 0.2],
      ['EngineProtection', 'addOn_engine', 0.3],
    ],
  },
})

export const fourWheeler = motor({
  title: 'Car',
  productType: 'fourwheeler',
  policyPrefix: 'CAR',
  services: { selling: ['FourWQuoteEnquiry.svc'], payment: 'FourWPayment.svc', enquiry: 'ENQ_Policy_TCS' },
  bonus: 'NewNCB',
  rates: {
    ownDamage: 2.9,
    thirdParty: 3416,
    ownerDriver: 275,
    addOns: [
      ['ZeroDepreciation', 'addOn_zerodep', 0.5],
      ['RoadSideAssistance', 'addOn_roadSide', 199],
      ['Consumables', 'addOn_consum', 0.1],
      ['EngineProtection', 'addOn_engine', 0.2],
      ['TyreCover', 'addOn_tyre', 0.1],
      ['InconvenienceAllowance', 'addOn_inconvenience', 250],
      ['NCBProtection', 'addOn_ncb', 0.1],
      ['ReturnToInvoice', 'addOn_invoice', 0.3],
    ],
  },
})
