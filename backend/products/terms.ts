import { TAX } from '../../src/core/amounts'
import { appData } from '../data/app-data'

export const more = (amount: number, percent: number) => (amount * (100 + percent)) / 100
export const less = (amount: number, percent: number) => (amount * (100 - percent)) / 100
export const withTax = (amount: number) => Math.round(more(amount, 100 * TAX))

const { Discount, Loading } = appData.Masters

const frequencies: Record<string, { code: string; aYear: number }> = {
  MONTHLY: { code: 'M', aYear: 12 },
  QUARTERLY: { code: 'Q', aYear: 4 },
  HALFYEARLY: { code: 'HY', aYear: 2 },
  YEARLY: { code: 'A', aYear: 1 },
}

/** How often somebody pays in a year of a term. */
export const paymentsAYear = (way: string) => frequencies[way]?.aYear ?? 1

export interface Payable {
  /** One payment with tax, in whole rupees. */
  premium: number
  /** What the long term saves, with tax. */
  saving: number
  savingRate: number
  loadingRate: number
  /** Before tax, for products that tell it apart. */
  net?: number
}

/** One payment: the whole term, or one of its instalments. */
export function payment(yearly: number, years: number, Installment: string, floater: boolean): Payable {
  const term = yearly * years
  const priced = (amount: number) => withTax(floater ? Number(amount.toFixed(2)) : amount)
  if (Installment === 'FULL') {
    const savingRate = Number(Discount.longtermdisc.find(({ ptcode }) => Number(ptcode) === years)?.perc ?? 0)
    const premium = priced(less(term, savingRate))
    return { premium, saving: priced(term) - premium, savingRate, loadingRate: 0 }
  }
  const { code, aYear } = frequencies[Installment]
  // A family that pays yearly pays nothing on top.
  const loadingRate =
    code === 'A' && floater
      ? 0
      : Number(Loading.indifloaterload.findLast(({ frequencyCode }) => frequencyCode === code)?.perc ?? 0)
  const premium = priced(more(term, loadingRate) / (years * aYear))
  return { premium, saving: 0, savingRate: 0, loadingRate }
}

/** An instalment of products that round it to rupees before tax. */
export const wholeInstalment = (yearly: number, { loadingRate }: Payable, way: string) =>
  withTax(Math.round(more(yearly, loadingRate) / paymentsAYear(way)))

/** Every asked way to pay and term: full payment first, terms rising. */
export const asked = ({
  Installments,
  Duration,
}: {
  Installments: string[]
  Duration: (string | number)[]
}) =>
  ['FULL', ...Object.keys(frequencies)]
    .filter(way => Installments.includes(way))
    .flatMap(Installment =>
      ['1', '2', '3']
        .filter(years => Duration.map(String).includes(years))
        .map(years => ({ Installment, Duration: years })),
    )
