import { appData } from '../data/app-data'
import { rellowTables } from '../data/health-rellow'
import { yearsSince } from '../dates'
import { Refusal } from '../protocol'
import { type HealthEnquiry, health } from './health'
import { less, more } from './terms'

const { Suminsured_HRW, Masters } = rellowTables
const { Discount } = appData.Masters

function person(row: any, { floater, now, record, rows }: HealthEnquiry): number {
  const age = yearsSince(row.InsuredDob, now) ?? -1
  const agecode = Masters.Age_HRW.find(({ min, max }) => min <= age && age <= max)?.ageCode
  const sicode = Suminsured_HRW.find(({ suminsured }) => suminsured === Number(row.SumInsured))?.sicode
  const rate = rellowTables[`Premiums_HRW_${record.Risk.CoverType as '1X' | '2X'}`]?.find(
    entry => entry.agecode === agecode && entry.sicode === sicode,
  )?.rate
  if (!rate) throw new Refusal(`There is no premium for a sum insured of ${row.SumInsured} at this age.`)
  const family = Discount.flyfloaterdisc.find(entry => entry.agecode === agecode)?.perc ?? 0
  const several = rows.length > 1 ? Discount.indifloaterdisc[0].perc : 0
  const discount = floater ? (row.Relation === 'SELF' ? 0 : family) : several
  const limited = row.OptionalSubLimit === 'Opted' ? 5 : 0
  return less(less(more(rate, Number(row.MedicalLoading)), limited), discount)
}

export const healthRellow = health({
  title: 'Health Rellow',
  productType: 'rellow',
  individual: 'KRI',
  floater: 'KRF',
  services: { selling: ['HRWQuoteEnquiry.svc'], payment: 'HRWPayment.svc' },
  result: 'Result_healthrellow',
  policyPrefix: 'KHR',
  chosen: ({ CoverType }) => [`Plan ${CoverType}`],
  own: ({ OptionalSubLimit }) => [OptionalSubLimit === 'Opted' && 'With the optional sub-limit'],
  yearly: enquiry => enquiry.rows.reduce((sum, row) => sum + person(row, enquiry), 0),
})
