import { addCommas } from '../../core/amounts'
import type { PlanCard } from '../../core/records'

const paidEvery: Record<string, string> = {
  MONTHLY: 'every month',
  QUARTERLY: 'every quarter',
  HALFYEARLY: 'every half-year',
  YEARLY: 'every year',
}

/** "7.5 lakh": short, and easier to read out than a row of zeros. */
export const spokenSum = (sum: number) => (sum < 1e7 ? `₹${sum / 1e5}\u00a0lakh` : `₹${sum / 1e7}\u00a0crore`)

const numberOf = (text = '0') => Number(text.replaceAll(',', ''))
const rupees = (amount: number) => `₹ ${addCommas(Math.round(amount))}`
export const years = (term: string) => (term === '1' ? '1 Year' : `${term} Years`)

/** A card as the customer reads it. */
export function offerOf(card: PlanCard) {
  const price = numberOf(card.discountAmount ?? card.showPrice)
  const saving = numberOf(card.saveAmount ?? card.disctAmt)
  return {
    title: card.ptTitle ? years(card.ptTitle) : `${spokenSum(Number(card.sumInsured))} cover`,
    price: Math.round(price),
    saving,
    oldPrice: saving ? Math.round(price + saving) : undefined,
    note: saving ? `You save ${rupees(saving)}` : undefined,
    per: paidEvery[card.Installment.toUpperCase()],
  }
}

/** What the customer pays and saves with each card. */
export function premiumChart(cards: PlanCard[]) {
  const offers = cards.map(offerOf)
  const savings = offers.some(({ saving }) => saving)
  return {
    series: [
      { title: 'Premium you pay', colour: '#C70039' },
      ...(savings ? [{ title: 'Premium you save', colour: '#FF5733' }] : []),
    ],
    bars: offers.map(({ title, price, saving }) => ({ title, values: savings ? [price, saving] : [price] })),
  }
}
