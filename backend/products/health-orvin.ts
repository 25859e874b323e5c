import packaged from '../../public/assets/BootstrapDetails_HOR.json'
import { areaOf } from '../data/pincodes'
import { yearsSince } from '../dates'
import { Refusal } from '../protocol'
import { type HealthEnquiry, health, plansOf } from './health'
import { less, more, payment, wholeInstalment } from './terms'

/** The app and the insurer go by the same tables. */
const { Zones } = packaged.BootstrapDetails_HORResult.Data_Offline.hor_premium

const numbers = ['', 'One', 'Two', 'Three', 'Four', 'Five']

/** A family as the tables name it: "Two Adults and One Child". */
function familyOf(rows: any[]) {
  const adults = rows.filter(({ Relation }) => ['SELF', 'SPOU', 'FATH', 'MOTH'].includes(Relation)).length
  const children = rows.length - adults
  const named = (count: number, one: string, more: string) => `${numbers[count]} ${count > 1 ? more : one}`
  const others = children ? ` and ${named(children, 'Child', 'Children')}` : ''
  return `${named(adults, 'Adult', 'Adults')}${others}`
}

function yearly({ rows, floater, now, record }: HealthEnquiry): number {
  const zone = areaOf(record.Client.Address1?.Pincode ?? '')?.[2]
  if (!zone) throw new Refusal('Please enter the pincode of the residence again.', '810')
  const { Plans } = Zones.find(({ Zone }) => Zone === zone) ?? Zones[0]

  const rate = ({ CoverType, SumInsured }: any, family: string, age: number) => {
    const type = /^(gold|platinum)$/i.test(CoverType) ? 1 : 2
    const sums = Plans.find(({ Plan_Type }) => Plan_Type === type)?.SumInsured
    const row = sums?.find(({ Member_Type, Amt }) => Member_Type === family && Amt === Number(SumInsured))
    const band = row?.Premium.findLast(
      ({ AgeLimit }) => age >= Number.parseInt(AgeLimit.replace('90 Days', '0'), 10),
    )
    if (!band) throw new Refusal(`The ${CoverType} plan has no premium for a sum insured of ${SumInsured}.`)
    return band.PremiumAmt
  }
  const ages = rows.map(row => yearsSince(row.InsuredDob, now) ?? 0)
  const loadings = rows.map(({ MedicalLoading }) => Number(MedicalLoading))
  if (floater) {
    const loading = loadings.reduce((sum, one) => sum + one, 0) / rows.length
    return more(rate(rows[0], familyOf(rows), Math.max(...ages)), loading)
  }
  const discount = rows.length > 1 ? 10 : 0
  return rows
    .map((row, i) => less(more(rate(row, 'One Adult/Individual', ages[i]), loadings[i]), discount))
    .reduce((sum, one) => sum + one, 0)
}

export const healthOrvin = health({
  title: 'Health Orvin',
  productType: 'healthorvin',
  individual: 'KOI',
  floater: 'KOF',
  services: { selling: ['QuoteEnquiry.svc', 'QuotePurchase.svc'], payment: 'Payment.svc' },
  result: 'Result_healthorvin',
  policyPrefix: 'KHR',
  lastDigits: 4,
  yearly,
  chosen: risk => [plansOf(risk)],
  payment(yearly, years, way, floater) {
    const usual = payment(yearly, years, way, floater)
    return floater || way === 'FULL' ? usual : { ...usual, premium: wholeInstalment(yearly, usual, way) }
  },
})
