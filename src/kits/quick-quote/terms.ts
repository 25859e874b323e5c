import type { AppData } from '../../core/master-data'

/** Ways to pay: "OT" at once, then instalments. */
export type Frequency = 'OT' | 'M' | 'Q' | 'HY' | 'A'

export type Tables = Pick<AppData, 'Masters'>

type Round = (amount: number) => number

/** Discounts for long terms and loadings for instalments, in per cent; undefined for those that are not sold. */
export interface TermRule {
  /** Off an individual policy of two or three years, paid at once. */
  termPercent(years: number, tables: Tables): number | undefined
  /** Off a family's policy, paid at once. */
  optionPercent(years: number, tables: Tables): number | undefined
  loading(frequency: Frequency, tables: Tables): number | undefined
  /** Nobody is insured for longer than a year. */
  oneYear?: true
  /** How an individual policy's amounts are rounded before tax: a year, a term, the discounted term, an instalment. */
  round?: { yearly?: Round; gross?: Round; net?: Round; instalment?: Round }
}

const lasts = (years: number) => (row: { ptcode: string }) => Number(row.ptcode) === years

export const usualTerms: TermRule = {
  /** The discount for three years counts in whole per cents. */
  termPercent(years, { Masters }) {
    const percent = Masters.Discount.longtermdisc.findLast(lasts(years))?.perc
    return years === 3 && percent !== undefined ? Math.trunc(percent) : percent
  },
  optionPercent: (years, { Masters }) => Masters.Discount.longtermdisc.find(lasts(years))?.perc,
  loading: (frequency, { Masters }) =>
    Masters.Loading.indifloaterload.findLast(({ frequencyCode }) => frequencyCode === frequency)?.perc,
}
