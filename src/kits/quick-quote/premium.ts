import type { AppData } from '../../core/master-data'

/** Ways to pay: "OT" at once, then instalments. */
export type Frequency = 'OT' | 'M' | 'Q' | 'HY' | 'A'

const paymentsAYear: Record<Frequency, number> = { OT: 1, M: 12, Q: 4, HY: 2, A: 1 }

/** What a term costs, with tax and in whole rupees. */
export interface PremiumRow {
  years: number
  /** The whole term, or one instalment. */
  pay: number
  /** Before the long-term discount. */
  full?: number
  /** Before tax. */
  saving?: number
  /** In per cent. */
  discount?: number
  loading?: number
}

type Tables = Pick<AppData, 'Masters'>

/** An amount with tax, in whole rupees. */
const withTax = (amount: number) => Math.round(amount * 0.18 + amount)
const twoDecimals = (amount: number) => Number(amount.toFixed(2))

const loadingOf = (frequency: Frequency, { Masters }: Tables) =>
  Masters.Loading.indifloaterload.findLast(({ frequencyCode }) => frequencyCode === frequency)?.perc

/** The terms of an individual policy paid at once. A discount for three years counts in whole per cents. */
export function termRows(yearly: number, { Masters }: Tables): PremiumRow[] {
  const later = [2, 3].flatMap(years => {
    const row = Masters.Discount.longtermdisc.findLast(({ ptcode }) => Number(ptcode) === years)
    if (!row) return []
    const discount = years === 3 ? Math.trunc(row.perc) : row.perc
    const full = yearly * years
    const saving = (full * discount) / 100
    return { years, pay: withTax(full - saving), full: withTax(full), saving, discount }
  })
  return [{ years: 1, pay: withTax(yearly), full: withTax(yearly), saving: 0, discount: 0 }, ...later]
}

/** One instalment of an individual policy. They are for two and three years, without a long-term discount. */
export function instalmentRows(yearly: number, frequency: Frequency, tables: Tables): PremiumRow[] {
  const loading = loadingOf(frequency, tables)
  if (loading === undefined) return []
  return [2, 3].map(years => {
    const instalment = (yearly * years * (1 + loading / 100)) / (years * paymentsAYear[frequency])
    return { years, pay: withTax(instalment), loading }
  })
}

/** A sum insured of a family floater; undefined where the term or the frequency has no row. */
export function optionRow(
  yearly: number,
  years: number,
  frequency: Frequency,
  tables: Tables,
): PremiumRow | undefined {
  if (frequency === 'OT') {
    const row = tables.Masters.Discount.longtermdisc.find(({ ptcode }) => Number(ptcode) === years)
    if (!row) return undefined
    const full = twoDecimals(yearly * years)
    const pay = twoDecimals(yearly * years * ((100 - row.perc) / 100))
    const saving = twoDecimals(full - pay)
    return { years, pay: withTax(pay), full: withTax(full), saving, discount: row.perc }
  }
  // A family pays its yearly premium every year as it is.
  if (frequency === 'A') return { years, pay: withTax(twoDecimals(yearly)) }
  const loading = loadingOf(frequency, tables)
  if (loading === undefined) return undefined
  const instalment = (yearly * years * ((100 + loading) / 100)) / (years * paymentsAYear[frequency])
  return { years, pay: withTax(twoDecimals(instalment)), loading }
}
