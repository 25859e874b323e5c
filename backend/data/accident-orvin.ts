import type { CoverCode } from '../../src/kits/covers/covers'

type Occupation = [name: string, riskClass: string, code: string]

const occupations: Occupation[] = [
  ['Accountant', '1', 'ACCT'],
  ['Advocate', '1', 'ADVO'],
  ['Admin Executive', '1', 'AMEX'],
  ['Builder', '2', 'BULD'],
  ['Businessman', '1', 'BUS1'],
  ['Computer Engineer', '1', 'COME'],
  ['Consultant', '1', 'CONS'],
  ['Doctor', '1', 'DOCT'],
  ['Engineer (Non IT)', '2', 'ENGR'],
  ['Executive', '1', 'EXEC'],
  ['Farmer', '2', 'FARM'],
  ['Human Resource Officer', '1', 'HROF'],
  ['Housewife/ HouseHusband', '1', 'HSWF'],
  ['Manager', '1', 'MGR'],
  ['Marketing Executive', '2', 'MKTG'],
  ['Officer', '1', 'OFFR'],
  ['Retired', '1', 'RETR'],
  ['Salesmen', '2', 'SALE'],
  ['Sports Person', '2', 'SPOT'],
  ['Student', '1', 'STDN'],
  ['Service', '1', 'SVCM'],
  ['Teacher', '1', 'TEAC'],
  ['Technician', '2', 'TECH'],
  ['Unemployed', '1', 'UNEM'],
  // Known, but sold at branches only.
  ['Mine Worker', '3', 'MINE'],
]
const sold = occupations.filter(([, riskClass]) => riskClass !== '3')

export const accidentData = {
  Masters: {
    PA_Occupation: occupations.map(([occupationName, category, OccupationCode]) => ({
      occupationName,
      category,
      OccupationCode,
    })),
    Members_PA_Templates: [{ code: 'SELF', title: 'Self' }],
    Occupation_PA_Templates: sold.map(([PAOccTitle, ExtraInfo, PaOccCode], i) => ({
      PAOccID: String(i + 1),
      PAOccTitle,
      PaOccCode,
      ExtraInfo,
    })),
  },
  PA_MembersLst: [
    { code: 'SELF', title: 'Self' },
    { code: 'SPOU', title: 'Spouse' },
    { code: 'SON', title: 'Child1' },
    { code: 'SON1', title: 'Child2' },
  ],
}

/** By class of risk. */
type ByClass = [number, number, number]

interface CoverRate {
  /** A year's premium for 1000 of the amount. */
  rate: ByClass
  /** The months or days that the amount is paid for. */
  times?: number
  /** What it costs, whatever the amount. */
  fixed?: number
  /** How many months' income can be insured at most. */
  ofIncome?: ByClass
  most: ByClass
  /** Children pay by the proposer's class of risk, not by the lowest. */
  asProposer?: true
  /** Who can have it; absent: everybody. */
  only?: 'proposer' | 'adults'
}

const same = (amount: number): ByClass => [amount, amount, amount]
const months = same(144)

export const coverRates: Record<CoverCode, CoverRate> = {
  AD: { rate: [0.4, 0.6, 0.9], ofIncome: months, most: same(3e6) },
  PP: { rate: [0.25, 0.45, 0.75], ofIncome: months, most: same(3e6) },
  PT: { rate: [0.1, 0.2, 0.35], ofIncome: months, most: same(3e6) },
  TT: { rate: [0.5, 0.75, 1], ofIncome: [24, 24, 0], most: [3e6, 2.5e6, 0], only: 'adults' },
  RF: { rate: same(0), most: same(12500), only: 'proposer' },
  HC: { rate: [25, 30, 40], times: 30, most: [2000, 1500, 1000] },
  AA: { rate: [0.7, 0.75, 0.8], most: same(50000) },
  FT: { rate: same(0.3), most: same(50000), asProposer: true },
  LP: { rate: [2, 2.8, 4.25], times: 12, most: [20000, 15000, 7500], only: 'adults' },
  LS: { rate: [0.1, 0.2, 0.35], times: 48, most: same(10000) },
  ME: { rate: [1.5, 2, 3], most: same(1e6) },
  // Covered or not: no amount is ever named.
  AM: { rate: same(0), fixed: 90, most: same(1) },
  CS: { rate: [0.5, 0.8, 1.25], times: 48, most: same(10000), only: 'adults' },
  BB: { rate: same(2.89), most: same(10000), asProposer: true },
  RBC: { rate: same(2.174), most: same(10000), asProposer: true },
  AAC: { rate: same(0.127), most: same(500000), asProposer: true },
  AS: { rate: [0.75, 1.2, 1.88], most: same(100000), asProposer: true },
  CP: { rate: same(0), fixed: 120, most: same(10000) },
}

type Template = { title: string; sums: Partial<Record<CoverCode, number>> }

/** Covers that are sold as they are, to the proposer alone. */
export const templates: Record<string, Template> = {
  T1: { title: 'Essential', sums: { AD: 500000, PP: 500000, PT: 500000 } },
  T2: { title: 'Income', sums: { AD: 1000000, PP: 1000000, PT: 1000000, TT: 100000, HC: 1000 } },
  T3: {
    title: 'Family',
    sums: { AD: 1500000, PP: 1500000, PT: 1500000, TT: 200000, RF: 12500, CS: 10000, LP: 10000, AM: 1 },
  },
}
