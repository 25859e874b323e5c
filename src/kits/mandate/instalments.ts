import { figure } from '../../core/amounts'
import type { PlanCard } from '../../core/records'

export const isMonthly = ({ Request }: PlanCard) => String(Request.Installments).toLowerCase() === 'monthly'

/** What is paid before a bank sets up its mandate: the first instalment, or two where they are monthly. */
export function premiumBeforeMandate(card: PlanCard) {
  const { PremWithServTax } = card.CalculatedServiceResp
  return isMonthly(card) ? String(figure(PremWithServTax) * 2) : PremWithServTax
}
