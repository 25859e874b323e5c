import { rupees, TAX } from '../../src/core/amounts'
import { type CoverCode, coverNames, mainCovers, type PricedCover } from '../../src/kits/covers/covers'
import { accidentData, coverRates } from '../data/accident-orvin'
import { isInKerala } from '../data/pincodes'
import { Refusal } from '../protocol'
import type { PricedOffer } from './product'
import { less, more, payment, paymentsAYear } from './terms'

const FAMILY_DISCOUNT = 10
const EMPLOYEE_DISCOUNT = 5
/** Per cent of the premium before tax. */
const KERALA_CESS = 1

/** Somebody insured, by what decides on limits and rates. */
interface Insured {
  row: any
  isAdult: boolean
  /** The place in the tables: 0 is the lowest risk. */
  risk: number
  income: number
}

const insured = (row: any): Insured => {
  const isAdult = /^(SELF|SPOU)$/i.test(row.Relation)
  const occupation = accidentData.Masters.PA_Occupation.find(
    ({ OccupationCode }) => OccupationCode === row.InsuredOccpn,
  )
  if (isAdult && (!occupation || occupation.category === '3')) {
    throw new Refusal('This occupation can be insured at our branches only.')
  }
  return {
    row,
    isAdult,
    risk: isAdult ? Number(occupation?.category) - 1 : 0,
    income: Number(row.AnualIncome) || 0,
  }
}

const isSportsPerson = ({ row, risk }: Insured) => risk === 1 && row.InsuredOccpn === 'SPOT'

function isOffered(code: CoverCode, person: Insured, proposer: Insured) {
  const { only } = coverRates[code]
  if (code === 'TT' && [person, proposer].some(isSportsPerson)) return false
  return only === 'proposer' ? person === proposer : only !== 'adults' || person.isAdult
}

/**
 * The highest amount of a cover for a person. Where it depends on income, it is never above the proposer's amount.
 * Somebody without an income has no limit by income.
 */
function mostOf(code: CoverCode, person: Insured, proposer: Insured): number {
  const { most, ofIncome } = coverRates[code]
  const { risk, income } = person
  if (!ofIncome) return most[risk]
  const earned = income ? Math.floor((income * ofIncome[risk]) / 12 / 10000) * 10000 : most[risk]
  const above = person === proposer ? earned : mostOf(code, proposer, proposer)
  return Math.min(earned, most[risk], above)
}

function yearlyOf(code: CoverCode, amount: number, person: Insured, proposer: Insured): number {
  const { rate, times = 1, fixed, asProposer } = coverRates[code]
  if (fixed) return amount ? fixed : 0
  const { risk } = asProposer && !person.isAdult ? proposer : person
  return (amount * rate[risk] * times) / 1000
}

/** Every cover on offer, each with what was asked for: the highest amount where none is named yet. */
function coversOf(person: Insured, proposer: Insured) {
  const { PrimaryCover, SecondaryCover, Relation } = person.row
  const asked: { CoverCode: CoverCode; SumInsured: string }[] = [
    ...(PrimaryCover?.Cover ?? []),
    ...(SecondaryCover?.Cover ?? []),
  ]
  return (Object.keys(coverNames) as CoverCode[])
    .filter(code => isOffered(code, person, proposer))
    .map(code => {
      const most = mostOf(code, person, proposer)
      const sum = asked.find(({ CoverCode }) => CoverCode === code)?.SumInsured
      const amount = sum === '' ? most : sum === 'Opted' ? 1 : Number(sum) || 0
      return { Relation, code, most, amount, premium: yearlyOf(code, amount, person, proposer) }
    })
}

type Priced = ReturnType<typeof coversOf>[number]

function refusalOf({ Relation, code, amount, most }: Priced): string | undefined {
  const least = code === 'TT' ? 10000 : mainCovers.includes(code) ? 50000 : 0
  const name = `${coverNames[code]} of ${Relation}`
  if (amount > most) return `${name} can be insured for ${rupees(most)} at most.`
  if (amount < least && (amount || code === 'AD')) return `${name} can be insured from ${rupees(least)} on.`
  return undefined
}

/** What these covers cost for a year, with the discounts; or why they cannot be had. */
function yearly({ BeneficiaryDetails, beneficiaryDetailsMember, IscmEmployee }: any) {
  const persons: Insured[] = (BeneficiaryDetails ?? beneficiaryDetailsMember).map(insured)
  const [proposer] = persons
  const covers = persons.flatMap(person => coversOf(person, proposer))
  const total = covers.reduce((sum, { premium }) => sum + premium, 0)
  const family = persons.length > 1 ? FAMILY_DISCOUNT : 0
  const employee = IscmEmployee === 'Y' ? EMPLOYEE_DISCOUNT : 0
  const ofFamily = less(total, family)
  return {
    covers,
    refusal: covers.map(refusalOf).find(Boolean),
    net: less(ofFamily, employee),
    discounts: {
      FamilyDiscountPerc: String(family),
      FamilyDiscountAmt: (total - ofFamily).toFixed(2),
      EmployeeDiscountPerc: String(employee),
      EmployeeDiscountAmt: ((ofFamily * employee) / 100).toFixed(2),
    },
  }
}

const ways = ['FULL', 'MONTHLY', 'QUARTERLY', 'HALFYEARLY']
const terms = ['1', '2', '3']

/** One payment with tax, in whole rupees. Only a whole term with a cess is paid to the paisa. */
function due(net: number, Duration: string, way: string, cess: number): number {
  const years = Number(Duration)
  const { premium, savingRate, loadingRate } = payment(net, years, way, false)
  if (!cess) return premium
  const taxed = way === 'FULL' ? less(net * years, savingRate) : more(net, loadingRate) / paymentsAYear(way)
  const withCess = premium + (taxed * cess) / 100
  return way === 'FULL' ? Number(withCess.toFixed(2)) : Math.round(withCess)
}

/** The answer to an enquiry for these terms, and what can be bought of it. */
export function priceAccident({ Client, Risk }: any, years = terms) {
  const { covers, refusal, net, discounts } = yearly(Risk)
  const cess = isInKerala(Client?.Address1?.Pincode) ? KERALA_CESS : 0
  const amount = (Duration: string, way: string) => due(net, Duration, way, cess)
  const EMIDetails = years.map(Duration => {
    const { savingRate } = payment(net, Number(Duration), 'FULL', false)
    const term = net * Number(Duration)
    const taxed = less(term, savingRate)
    return {
      Duration,
      FullPaymentPremium: taxed.toFixed(2),
      FullPaymentTax: (taxed * TAX).toFixed(2),
      TotalFullPayment: amount(Duration, 'FULL').toFixed(2),
      MonthlyEmiPayment: amount(Duration, 'MONTHLY').toFixed(2),
      QuarterlyEmiPayment: amount(Duration, 'QUARTERLY').toFixed(2),
      HalfYearlyEmiPayment: amount(Duration, 'HALFYEARLY').toFixed(2),
      KeralaCess: ((taxed * cess) / 100).toFixed(2),
      ...discounts,
      LongTermDiscountPercent: String(savingRate),
      LongTermDiscountAmount: (term - taxed).toFixed(2),
    }
  })
  const PremiumDeatils: PricedCover[] = covers.map(({ Relation, code, most, amount, premium }) => ({
    Relationship: Relation,
    CoverCode: code,
    SumInsured: code === 'AM' && amount ? 'Opted' : String(amount),
    MaxSumInsured: code === 'AM' ? '' : String(most),
    Premium: premium.toFixed(2),
  }))
  const Root = refusal
    ? { Status: 'Fail', ValidationError: refusal, Policy: null }
    : { Status: 'Success', Policy: { NewDataSet: { PremiumDeatils, EMIDetails } } }
  const offers: PricedOffer[] = years.flatMap(Duration =>
    ways.map(Installment => ({
      Installment,
      Duration,
      premium: refusal ? 0 : amount(Duration, Installment),
    })),
  )
  // One entry stands for all terms.
  return {
    covers: PremiumDeatils,
    offers: offers.map((offer, i) => (i ? offer : { ...offer, answer: { Result_pa: { Root } } })),
  }
}
