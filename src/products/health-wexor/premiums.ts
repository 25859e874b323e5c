import { figure } from '../../core/amounts'
import { withTax } from '../../kits/quick-quote/premium'
import { parametersOf, type WexorCard } from './card'
import { type Chosen, sums, termDiscount } from './sums'

/** What a family pays for each term, worked out on the phone; `full` is before the discount. */
export function quickPremiums(members: Chosen[]) {
  const yearly = members.reduce(
    (total, member) =>
      total + (sums.find(({ suminsured }) => suminsured === member.suminsured)?.premium ?? 0),
    0,
  )
  return [1, 2, 3].map(years => {
    const full = yearly * years
    return { years, pay: withTax(full - (full * termDiscount(years)) / 100), full: withTax(full) }
  })
}

/** How a premium from the back end adds up. The discounts are worked out from the premium for one year. */
export function breakUp(card: WexorCard, cards: WexorCard[]) {
  const { NetPremium, TaxPremium, KeralaCess, IsCmEmployee } = parametersOf(card.entry)
  const net = figure(NetPremium)
  const years = Number(card.ptTitle)
  const oneYear = cards.find(({ ptTitle }) => ptTitle === '1')
  const term = oneYear ? figure(parametersOf(oneYear.entry).NetPremium) * years : net
  const longTerm = (term * termDiscount(years)) / 100
  const employee = IsCmEmployee === 'True' ? (term * 15) / 85 : 0
  return {
    nettotalpremium: Math.round(net + employee + longTerm),
    discountedValue: Math.round(longTerm),
    directDiscount: Math.round(employee),
    netPremium: Math.round(net),
    gstPremium: Math.round(figure(TaxPremium)),
    KeralaCess: Math.round(figure(KeralaCess)),
  }
}
