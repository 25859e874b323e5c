import { addCommas, figure } from '../core/amounts'

type Amount = string | number | undefined

export const amountOf = (value: Amount) => Math.floor(figure(value))
export const grouped = (value: Amount) => addCommas(amountOf(value)) as string

/** While typing only the upper limit holds: the first digits of a good amount are below any minimum. */
export const withinMax = (amount: number, max: Amount) =>
  max !== undefined && amount > amountOf(max) ? amountOf(max) : amount

/** The amount that a field keeps when it is left. */
export function settled(text: string, min: Amount, max: Amount): number {
  const amount = withinMax(amountOf(text === '' ? min : text), max)
  return min !== undefined && amount < amountOf(min) ? amountOf(min) : amount
}
