import { rupees } from '../../src/core/amounts'
import { capital } from '../../src/core/words'
import { appData } from '../data/app-data'
import { plainDate } from '../dates'
import { Refusal } from '../protocol'
import type { Cover, Quote } from '../records'
import { firstUnmet, type Priced, type Product } from './product'
import { asked, type Payable, payment } from './terms'

/** What makes one health product different from the others. */
interface HealthRates
  extends Pick<Product, 'title' | 'productType' | 'policyPrefix' | 'lastDigits' | 'services'> {
  individual: string
  floater?: string
  /** How many persons a floater insures at least; two where absent. */
  smallestFamily?: number
  /** Member of an answered premium that holds the result. */
  result: string
  /** The premium of all insured persons for one year, before tax. */
  yearly(enquiry: HealthEnquiry): number
  /** One payment for a term, where its discounts and loadings are not the usual ones. */
  payment?(...of: [...Parameters<typeof payment>, enquiry: HealthEnquiry]): Payable
  /** Reads a person from a row that names relation, birth or sum in another way than usual. */
  person?(row: any): Person
  /** What the policy says of everybody's plan and covers. */
  chosen?(risk: any): string[]
  /** What the policy adds about one person's covers. */
  own?(row: any): (string | false)[]
  /** The answered premium in a form of its own, made from the usual one. */
  figures?(usual: Figures, paid: Payable & { Installment: string; Duration: string }, record: any): object
}

export interface HealthEnquiry {
  rows: any[]
  floater: boolean
  now: Date
  /** The whole enquiry. */
  record: any
}

/** An insured person. Birth or sum is missing where the product is priced without it. */
interface Person {
  relation: string
  born?: string
  sum?: number
}

interface Figures {
  OutputRes: Record<string, string>
  InputParameters: Record<string, unknown>
}

const usualPerson = (row: any): Person => ({
  relation: row.Relation,
  born: plainDate(row.InsuredDob),
  sum: Number(row.SumInsured),
})

/** A product that insures persons, alone or as a family with one sum. */
export function health(rates: HealthRates): Product {
  const { title, productType, policyPrefix, services, individual, floater, person = usualPerson } = rates
  return {
    title,
    productType,
    policyPrefix,
    lastDigits: rates.lastDigits,
    services,
    policyTypes: floater ? [individual, floater] : [individual],
    price: (record, now) => priced(rates, record, now),
    lacks: (record, quote) =>
      firstUnmet([[1, isQuoted(record, quote), 'The term is not that of the quotation.']], record) ??
      personsLack(record, quote, person),
    covers({ Risk }) {
      const facts = rates.chosen?.(Risk) ?? []
      const persons = Risk.BeneficiaryDetails.map((row: any) => {
        const cover = coverOf(row, person(row), Risk.PolicyType === floater)
        return { ...cover, facts: [...cover.facts, ...(rates.own?.(row).filter(Boolean) ?? [])] }
      })
      return facts.length ? [...persons, { title: 'Plan and covers', facts }] : persons
    },
  }
}

/** Such as "Plan Gold, Platinum". */
export const plansOf = ({ BeneficiaryDetails }: any) =>
  `Plan ${[...new Set(BeneficiaryDetails.map(({ CoverType }: any) => capital(CoverType)))].join(', ')}`

/** Whether a save names the term and the way to pay that its `UID` stands for. */
function isQuoted({ UID, Risk }: any, { offers }: Quote) {
  const { Duration, Installment } = offers[UID]
  return String(Risk.Duration) === Duration && String(Risk.Installments).toUpperCase() === Installment
}

function priced(rates: HealthRates, record: any, now: Date): Priced {
  const { PolicyType, BeneficiaryDetails } = record.Risk
  const rows: any[] = [BeneficiaryDetails].flat()
  const floater = PolicyType === rates.floater
  if (rows.length < (floater ? (rates.smallestFamily ?? 2) : 1)) {
    throw new Refusal('There are too few members for this policy.')
  }
  const enquiry = { rows, floater, now, record }
  const yearly = rates.yearly(enquiry)
  const members = rows.map(echoed)
  const repeated = members.map(repeatedOf)
  const Member = repeated.length > 1 ? repeated : repeated[0]
  const offers = asked(record).map(way => {
    const { Duration, Installment } = way
    const paid = (rates.payment ?? payment)(yearly, Number(Duration), Installment, floater, enquiry)
    const { premium, saving, savingRate, loadingRate } = paid
    const usual: Figures = {
      OutputRes: {
        PremWithServTax: premium.toFixed(2),
        LngTrmDisc: saving ? saving.toFixed(2) : '0',
        LngTrmDiscRate: String(savingRate),
        // The app shows this rate of an instalment as its loading.
        FmlyDiscRate: String(loadingRate),
        PreviousAmount: premium.toFixed(2),
        KeralaCess: '0',
      },
      InputParameters: {
        PolicyType,
        Duration,
        Installments: Installment,
        BeneficiaryDetails: { PolicyType, Member },
      },
    }
    const Policy = rates.figures?.(usual, { ...paid, ...way }, record) ?? usual
    const first = Installment === 'MONTHLY' ? 2 * premium : undefined
    return { ...way, premium, first, answer: { [rates.result]: { Root: { Policy } } } }
  })
  return { members, offers }
}

/** What an answer repeats of a person's row. */
const named = new Set([
  ...[
    'MemberId',
    'InsuredDob',
    'CoverType',
    'SumInsured',
    'DeductibleDiscount',
    'Relation',
    'InsuredRelation',
  ],
  ...['Height', 'Weight', 'MedicalLoading', 'Plantype', 'Deductible'],
])
const repeatedOf = (row: object) =>
  Object.fromEntries(Object.entries(row).filter(([name]) => named.has(name)))

/** A row as it comes back: every value as text, and the date of birth with a time. */
const echoed = (row: Record<string, unknown>) => ({
  ...Object.fromEntries(
    Object.entries(row).map(([name, value]) => [name, typeof value === 'number' ? String(value) : value]),
  ),
  InsuredDob: plainDate(row.InsuredDob) ? `${plainDate(row.InsuredDob, '/')} 00:00:00` : '',
})

/**
 * A page can be saved and e-mailed before it is filled in: what it asks for must be there from the
 * next stage on.
 */
export function personsLack(record: any, quote: Quote, person: (row: any) => Person) {
  const { Client, Risk } = record
  const rows: any[] = Risk.BeneficiaryDetails ?? []
  const persons = rows.map(person)
  return firstUnmet(
    [
      [1, /^[YN]$/.test(Risk.IsCmEmployee ?? Risk.IscmEmployee), 'It is not said whether an employee buys.'],
      [1, /^(true|false)$/.test(Risk.IsPos), 'It is not said who sells.'],
      [1, Risk.MemberDetails && Risk.CardDetails, 'The cards of the proposal are missing.'],
      [1, samePersons(persons, quote.members.map(person)), OTHER_PERSONS],
      [1, idsOf(rows) === idsOf(quote.first ?? quote.members), OTHER_PERSONS],
      [3, Client.Occupation, 'The occupation of the proposer is missing.'],
      [3, plainDate(Client.DOB), 'The date of birth of the proposer is not valid.'],
      [3, rows.every(row => row.InsuredName?.trim()), 'The name of an insured person is missing.'],
      [4, rows.every(row => row.NomineeName?.trim()), 'The nominee of an insured person is missing.'],
      [4, rows.every(row => row.NomineeRelation?.trim()), 'The relation of a nominee is missing.'],
      [4, rows.every(nomineeOfAge), 'A nominee under 18 needs an appointee.'],
      [6, rows.every(row => row.InsuredGender), 'The gender of an insured person is missing.'],
      [6, /^[01]$/.test(record.SentToOutSourcePrint), 'The choice of a printed policy is missing.'],
    ],
    record,
  )
}

const OTHER_PERSONS = 'The insured persons are not those of the quotation.'

/** The numbers under which they were priced. */
const idsOf = (rows: any[]) =>
  rows
    .map(({ MemberId }) => String(MemberId))
    .sort()
    .join()

/** Nobody who was priced may be left out or swapped. */
function samePersons(proposed: Person[], quoted: Person[]) {
  const left = [...proposed]
  for (const { relation, born, sum } of quoted) {
    const place = left.findIndex(
      other => other.relation === relation && (!born || other.born === born) && (!sum || other.sum === sum),
    )
    if (place < 0) return false
    left.splice(place, 1)
  }
  return !left.length
}

/**
 * Whether the nominee is an adult or has an appointee. Some products send the age as `NomineeDOB`. Others send a date
 * as `NomineeAge`, which is not checked.
 */
const nomineeOfAge = ({ NomineeDOB, NomineeAge = NomineeDOB, AppointeeName }: any) =>
  !/^\d+(\.\d+)?(?![-/\d])/.test(NomineeAge) || Number.parseFloat(NomineeAge) >= 18 || AppointeeName?.trim()

const relations = new Map(
  Object.entries(appData.Masters)
    .filter(([name]) => name.startsWith('Members'))
    .flatMap(([, rows]) => rows as { code: string; title: string }[])
    .map(({ code, title }) => [code, title]),
)

export function coverOf(row: any, { relation, born, sum }: Person, isShared: boolean): Cover {
  const person = [
    relations.get(relation) ?? relation,
    born && `born ${born}`,
    row.NomineeName && `nominee ${row.NomineeName}`,
  ]
  const deductible = Number(row.Deductible ?? row.DeductibleDiscount)
  const facts = [
    person.filter(Boolean).join(', '),
    sum && `Sum insured ${rupees(sum)}${isShared ? ', shared by the family' : ''}`,
    sum && deductible && `Above a deductible of ${rupees(deductible)}`,
  ]
  return { title: row.InsuredName, facts: facts.filter(fact => typeof fact === 'string') }
}
