import type { AgeBand, PlanRow, PremiumRate } from '../../src/core/master-data'
import { appData } from '../data/app-data'
import { yearsSince } from '../dates'
import { Refusal } from '../protocol'
import type { HealthEnquiry } from './health'

/** Tables by age band and sum insured, and what changes a person's rate. */
export interface AgeRates {
  plans: PlanRow[]
  ages: AgeBand[]
  premiums(insured: AgeBand[]): PremiumRate[]
  /** Per cent on top for the person in an enquiry's row. */
  loading(row: any): number
  individualPremium(person: Rated, at: Asked): number
  floaterPremium(person: Rated, at: Asked): number
}

/** What a person's premium may depend on, beside the rate. */
export interface Asked {
  row: any
  band: AgeBand
  enquiry: HealthEnquiry
}

/** A person's rate for a year, and the per cents that change it. */
export interface Rated {
  rate: number
  loading: number
  discount: number
  deductible: number
}

const { Discount } = appData.Masters

/** Prices all insured persons by such tables, for one year and before tax. */
export const byAge =
  (rates: AgeRates) =>
  (enquiry: HealthEnquiry): number => {
    const { rows, floater, now } = enquiry
    const bands = rows.map(row => ageBand(rates.ages, row, now))
    const table = rates.premiums(bands)
    const premiums = rows.map((row, i) => {
      const { sicode, deductible } = chosenCover(rates.plans, row)
      const rate = table.find(entry => entry.agecode === bands[i].ageCode && entry.sicode === sicode)?.rate
      if (!rate) throw new Refusal(`There is no premium for a sum insured of ${row.SumInsured} at this age.`)
      const shared = rows.length > 1 ? Discount.indifloaterdisc[0].perc : 0
      const discount = floater ? familyDiscount(row, bands[i]) : shared
      const person = { rate, loading: rates.loading(row), discount, deductible }
      const at = { row, band: bands[i], enquiry }
      return floater ? rates.floaterPremium(person, at) : rates.individualPremium(person, at)
    })
    return premiums.reduce((sum, premium) => sum + premium, 0)
  }

function ageBand(ages: AgeBand[], row: any, now: Date): AgeBand {
  const age = yearsSince(row.InsuredDob, now)
  const band = ages.find(({ min, max }) => age !== undefined && age >= min && age <= max)
  if (!band) throw new Refusal(`A person born on ${row.InsuredDob} cannot be insured.`)
  return band
}

/** The code of the sum insured, and the per cent off for the deductible. */
function chosenCover(plans: PlanRow[], row: any) {
  const plan = plans.find(({ title }) => title.toLowerCase() === String(row.CoverType).toLowerCase())
  const option = plan?.suminsured.find(({ suminsured }) => Number(suminsured) === Number(row.SumInsured))
  if (!plan || !option)
    throw new Refusal(`The ${row.CoverType} plan has no sum insured of ${row.SumInsured}.`)
  const { sicode } = option
  const borne = plan.detavailable?.find(
    detail => detail.sicode === sicode && detail.amount === Number(row.DeductibleDiscount),
  )
  return { sicode, deductible: borne?.perc ?? 0 }
}

const familyDiscount = (row: any, band: AgeBand) =>
  (row.Relation ?? row.InsuredRelation) === 'SELF'
    ? 0
    : (Discount.flyfloaterdisc.find(({ agecode }) => agecode === band.ageCode)?.perc ?? 0)
