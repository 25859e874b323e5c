import { figure, rupees } from '../../core/amounts'
import type { BundleCard } from './card'

/** The lines of a break-up, with the back end's names for amount and rate. `isOff`: the amount is taken off. */
const lines: [title: string, amount: string, rate?: string, isOff?: true][] = [
  ['Premium', 'BasePremium'],
  ['Family discount', 'FamilyDiscount', 'FmlyDiscRate', true],
  ['Long-term discount', 'LngTrmDisc', 'LngTrmDiscRate', true],
  ['Employee discount', 'EmpDisc', 'EmpDiscRate', true],
  ['Online discount', 'OnlineDisc', 'OnlineDiscRate', true],
  ['Loading for instalments', 'InstallLoad', 'InstallLoadRate'],
  ['Tax', 'ServiceTax', 'ServiceTaxRate'],
  ['Kerala cess', 'KeralaCess'],
]

/** What a product's premium is made of. Lines without an amount are left out. */
export function breakUp({ row, figures }: BundleCard['product'][number]) {
  const facts = lines.flatMap(([title, name, rate = '', isOff]) => {
    const amount = figure(figures[name])
    if (!amount) return []
    const percent = figure(figures[rate]) ? ` (${figure(figures[rate])}%)` : ''
    return [[title + percent, `${isOff ? '−' : ''}${rupees(amount)}`]]
  })
  return { ...Object.fromEntries(facts), 'To pay': rupees(row.Amount) }
}
