import type { AgeBand, PlanRow, PremiumRate } from '../../src/core/master-data'
import { appData } from '../data/app-data'
import { yearsSince } from '../dates'
import { Refusal } from '../protocol'

/** What sets one product apart from the others in the selling services. */
export interface Product {
  title: string
  /** Its name where an unfinished proposal is taken up again. */
  productType: string
  individual: string
  floater: string
  /** How many persons a floater insures at least. */
  smallestFamily: number
  /** The files of its selling and its payment services. */
  services: { selling: string; payment: string }
  /** Member of an answered premium that holds the result. */
  result: string
  policyPrefix: string
  plans: PlanRow[]
  ages: AgeBand[]
  premiums(insured: AgeBand[]): PremiumRate[]
  /** Per cent on top for the person in an enquiry's row. */
  loading(row: any): number
  individualPremium(person: Rated): number
  floaterPremium(person: Rated): number
}

/** A person's rate for a year, and the per cents that change it. */
export interface Rated {
  rate: number
  loading: number
  discount: number
  deductible: number
}

export const more = (amount: number, percent: number) => (amount * (100 + percent)) / 100
export const less = (amount: number, percent: number) => (amount * (100 - percent)) / 100
const withTax = (amount: number) => Math.round(more(amount, 18))

const { Discount, Loading } = appData.Masters

/** The premium of all insured persons for one year, before tax. */
export function yearlyPremium(product: Product, rows: any[], floater: boolean, now: Date): number {
  const bands = rows.map(row => ageBand(product, row, now))
  const table = product.premiums(bands)
  const premiums = rows.map((row, i) => {
    const { sicode, deductible } = chosenCover(product, row)
    const rate = table.find(entry => entry.agecode === bands[i].ageCode && entry.sicode === sicode)?.rate
    if (!rate) throw new Refusal(`There is no premium for a sum insured of ${row.SumInsured} at this age.`)
    const person = {
      rate,
      loading: product.loading(row),
      discount: floater
        ? familyDiscount(row, bands[i])
        : rows.length > 1
          ? Discount.indifloaterdisc[0].perc
          : 0,
      deductible,
    }
    return floater ? product.floaterPremium(person) : product.individualPremium(person)
  })
  return premiums.reduce((sum, premium) => sum + premium, 0)
}

function ageBand(product: Product, row: any, now: Date): AgeBand {
  const age = yearsSince(row.InsuredDob, now)
  const band = product.ages.find(({ min, max }) => age !== undefined && age >= min && age <= max)
  if (!band) throw new Refusal(`A person born on ${row.InsuredDob} cannot be insured.`)
  return band
}

/** The code of the sum insured, and the per cent off for what the family bears itself. */
function chosenCover(product: Product, row: any) {
  const plan = product.plans.find(({ title }) => title.toLowerCase() === String(row.CoverType).toLowerCase())
  const option = plan?.suminsured.find(({ suminsured }) => Number(suminsured) === Number(row.SumInsured))
  if (!plan || !option)
    throw new Refusal(`The ${row.CoverType} plan has no sum insured of ${row.SumInsured}.`)
  const { sicode } = option
  const borne = plan.detavailable.find(
    detail => detail.sicode === sicode && detail.amount === Number(row.DeductibleDiscount),
  )
  return { sicode, deductible: borne?.perc ?? 0 }
}

const familyDiscount = (row: any, band: AgeBand) =>
  row.Relation === 'SELF'
    ? 0
    : (Discount.flyfloaterdisc.find(({ agecode }) => agecode === band.ageCode)?.perc ?? 0)

const frequencies: Record<string, { code: string; aYear: number }> = {
  MONTHLY: { code: 'M', aYear: 12 },
  QUARTERLY: { code: 'Q', aYear: 4 },
  HALFYEARLY: { code: 'HY', aYear: 2 },
  YEARLY: { code: 'A', aYear: 1 },
}

export interface Priced {
  /** One payment with tax, in whole rupees. */
  premium: number
  /** What the long term saves, with tax. */
  saving: number
  savingRate: number
  loadingRate: number
}

/** One payment: the whole term, or one of its instalments. */
export function payment(yearly: number, years: number, Installment: string, floater: boolean): Priced {
  const term = yearly * years
  if (Installment === 'FULL') {
    const savingRate = Number(Discount.longtermdisc.find(({ ptcode }) => Number(ptcode) === years)?.perc ?? 0)
    const net = less(term, savingRate)
    const premium = withTax(floater ? Number(net.toFixed(2)) : net)
    return { premium, saving: withTax(term) - premium, savingRate, loadingRate: 0 }
  }
  const { code, aYear } = frequencies[Installment]
  // A family's yearly instalment is its yearly premium as it stands.
  const loadingRate =
    code === 'A' && floater
      ? 0
      : Number(Loading.indifloaterload.findLast(({ frequencyCode }) => frequencyCode === code)?.perc ?? 0)
  const instalment = more(term, loadingRate) / (years * aYear)
  const premium = withTax(floater ? Number(instalment.toFixed(2)) : instalment)
  return { premium, saving: 0, savingRate: 0, loadingRate }
}
