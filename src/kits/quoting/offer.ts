import { figure, rupees, spokenSum } from '../../core/amounts'
import type { PlanCard } from '../../core/records'
import { paidEvery, years } from '../../core/words'

/** A premium as the customer reads it. */
export interface Offer {
  title: string
  price: number
  saving: number
  /** Before the saving. */
  oldPrice?: number
  note?: string
  per?: string
  selected: boolean
  /** The same sum, or the same term, was chosen last. */
  chosenBefore?: boolean
}

export const NO_PREMIUM = 'There is no premium for this choice. Please go back and change it.'

/** In whole rupees, so that the figures on show add up; the discount in per cent. */
const savedOf = (price: number, saving: number, discount?: number | string) =>
  saving
    ? {
        oldPrice: price + saving,
        note: `You save ${rupees(saving)}${discount ? ` (${discount}%\u00a0off)` : ''}`,
      }
    : undefined

/** A premium worked out on the phone; `full` is before the discount, `way` the back end's word for its instalments. */
export const quickOffer = (
  title: string,
  { pay, full = pay, discount }: { pay: number; full?: number; discount?: number },
  way = '',
): Omit<Offer, 'selected'> => ({
  title,
  price: pay,
  saving: full - pay,
  per: paidEvery[way],
  ...savedOf(pay, full - pay, discount),
})

export function offerOf(card: PlanCard): Offer {
  const price = Math.round(figure(card.discountAmount ?? card.showPrice))
  const saving = Math.round(figure(card.saveAmount ?? card.disctAmt))
  return {
    title: card.ptTitle ? years(card.ptTitle) : `${spokenSum(figure(card.sumInsured))} cover`,
    price,
    saving,
    ...savedOf(price, saving, card.totalDiscount),
    per: paidEvery[card.Installment.toUpperCase()],
    selected: card.clickColorChange,
  }
}
