import packaged from '../../public/assets/BootstrapDetails_HNR.json'
import { rupees } from '../../src/core/amounts'
import { appData } from '../data/app-data'
import { yearsSince } from '../dates'
import { Refusal } from '../protocol'
import { type HealthEnquiry, health, plansOf } from './health'
import { less, more, payment, withTax } from './terms'

/** The app and the insurer go by the same tables. */
const tables = packaged.GetBootstrapDetails_HNRResult.Data
const { PlanType_HNR, Age_HNR, Members_Offline_HNR } = tables.Masters

function person(row: any, { floater, now, record, rows }: HealthEnquiry): number {
  const age = yearsSince(row.InsuredDob, now) ?? -1
  const agecode = Members_Offline_HNR.find(({ min, max }) => min <= age && age <= max)?.ageCode
  const plan = PlanType_HNR.find(({ title }) => title === row.CoverType)
  const codeOf = (sum: string | number) =>
    PlanType_HNR.flatMap(({ suminsured }) => suminsured).find(({ suminsured }) => suminsured === Number(sum))
      ?.sicode
  const table = row.InsuredGender === 'F' ? 'PREMIUMS_AGEWISEFEMALE_HNR' : 'TBL_PREMIUMS_AGEWISEMALE_HNR'
  const rate = tables[table].find(
    ({ agecode: band, sicode }) => band === agecode && sicode === codeOf(row.SumInsured),
  )?.rate
  const critical = Number(row.CriticalCare)
    ? tables.TBL_PREMIUMS_CRITICALCARE_HNR.find(
        entry =>
          entry.agecode === agecode &&
          entry.sicode === codeOf(row.CriticalCare) &&
          entry.plancode === plan?.plancode,
      )?.rate
    : 0
  if (!rate || critical === undefined) throw new Refusal(`There is no premium for a person aged ${age}.`)
  const share = { 10: 8, 20: 15, 30: 25 }[Number(record.Risk.CoPay)]
  const base = share ? Math.round(less(rate, share)) : rate
  const covers = critical + Number(row.AccidentCare) * 0.0022
  const habits = [row.Smoking, row.Tobacco].filter(habit => habit === 'Y').length
  const loading = Number(row.MedicalLoading) + habits * 5 + (habits && critical ? 10 : 0)
  if (floater) {
    const off = Age_HNR.find(({ min, max }) => min <= age && age <= max)?.floaterDis ?? 0
    return less(more(base, loading), row.Relation === 'SELF' ? 0 : off) + covers
  }
  const whole = Math.trunc(base + covers) + ((base + covers) * loading) / 100
  return less(whole, rows.length > 1 ? appData.Masters.Discount.indifloaterdisc[0].perc : 0)
}

export const zadidoDazar = health({
  title: 'Zadido Dazar',
  productType: 'ZadidoDazar',
  individual: 'HNI',
  floater: 'HNF',
  services: { selling: ['HNRQuoteEnquiry.svc'], payment: 'HNRPayment.svc', cipherAnswer: true },
  result: 'Result_zadidoDazar',
  policyPrefix: 'KHN',
  yearly(enquiry) {
    if (!enquiry.rows.some(({ InsuredGender }) => InsuredGender === 'F')) {
      throw new Refusal('At least one insured person must be a woman.')
    }
    return enquiry.rows.reduce((sum, row) => sum + person(row, enquiry), 0)
  },
  chosen: risk => [plansOf(risk), `The customer pays ${risk.CoPay}% of each bill`],
  own: ({ CriticalCare, AccidentCare }) => [
    !!Number(CriticalCare) && `Critical illness ${rupees(CriticalCare)}`,
    !!Number(AccidentCare) && `Accidents ${rupees(AccidentCare)}`,
  ],
  payment(yearly, years, way, floater) {
    const usual = payment(yearly, years, way, floater)
    if (floater || way !== 'FULL') return usual
    // In an individual policy, the premium is rounded to whole rupees before tax.
    const term = Math.round(yearly) * years
    const premium = withTax(Math.round(less(term, usual.savingRate)))
    return { ...usual, premium, saving: withTax(term) - premium }
  },
  figures: ({ OutputRes, InputParameters }, { premium }) => ({
    OutputRes: { ...OutputRes, GrossPremInstallmentIncGST: premium.toFixed(2) },
    InputParameters,
  }),
})
