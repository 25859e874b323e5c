import { TAX } from '../../core/amounts'
import { type Frequency, type Tables, type TermRule, usualTerms } from './terms'

const paymentsAYear: Record<Frequency, number> = { OT: 1, M: 12, Q: 4, HY: 2, A: 1 }

/** What a term costs, with tax and in whole rupees. */
export interface PremiumRow {
  years: number
  /** The whole term, or one instalment. */
  pay: number
  /** Before the long-term discount. */
  full?: number
  /** In per cent. */
  discount?: number
  loading?: number
}

/** An amount with tax, in whole rupees. */
export const withTax = (amount: number) => Math.round(amount * TAX + amount)
const twoDecimals = (amount: number) => Number(amount.toFixed(2))
const asItIs = (amount: number) => amount

/** The terms of an individual policy paid at once. */
export function termRows(yearly: number, tables: Tables, rule = usualTerms): PremiumRow[] {
  const { yearly: ofYear = asItIs, gross = asItIs, net = asItIs } = rule.round ?? {}
  const year = ofYear(yearly)
  const later = rule.oneYear ? [] : [2, 3]
  return [
    { years: 1, pay: withTax(year), full: withTax(year), discount: 0 },
    ...later.flatMap(years => {
      const discount = rule.termPercent(years, tables)
      if (discount === undefined) return []
      const full = gross(year * years)
      return { years, pay: withTax(net(full - (full * discount) / 100)), full: withTax(full), discount }
    }),
  ]
}

/** One instalment of an individual policy. Instalments are for several years, without a long-term discount. */
export function instalmentRows(
  yearly: number,
  frequency: Frequency,
  tables: Tables,
  rule: TermRule = usualTerms,
): PremiumRow[] {
  const { instalment = asItIs } = rule.round ?? {}
  const loading = rule.loading(frequency, tables)
  if (loading === undefined) return []
  return (rule.oneYear ? [1] : [2, 3]).map(years => {
    const loaded = (yearly * years * (1 + loading / 100)) / (years * paymentsAYear[frequency])
    return { years, pay: withTax(instalment(loaded)), loading }
  })
}

/** A sum insured of a family floater; undefined where the term or the frequency is not sold. */
export function optionRow(
  yearly: number,
  years: number,
  frequency: Frequency,
  tables: Tables,
  rule: TermRule = usualTerms,
): PremiumRow | undefined {
  if (frequency === 'OT') {
    const discount = rule.optionPercent(years, tables)
    if (discount === undefined) return undefined
    const full = twoDecimals(yearly * years)
    const pay = twoDecimals(yearly * years * ((100 - discount) / 100))
    return { years, pay: withTax(pay), full: withTax(full), discount }
  }
  // A family pays its yearly premium every year as it is.
  if (frequency === 'A') return { years, pay: withTax(twoDecimals(yearly)) }
  const loading = rule.loading(frequency, tables)
  if (loading === undefined) return undefined
  const instalment = (yearly * years * ((100 + loading) / 100)) / (years * paymentsAYear[frequency])
  return { years, pay: withTax(twoDecimals(instalment)), loading }
}
