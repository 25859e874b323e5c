import { figure } from '../../core/amounts'
import type { PlanCard } from '../../core/records'

export const isMonthly = ({ Request }: PlanCard) => String(Request.Installments).toLowerCase() === 'monthly'

/** What a bank takes that sets up its mandate later: of a monthly plan two months at once. */
export function premiumBeforeMandate(card: PlanCard) {
  const { PremWithServTax } = card.CalculatedServiceResp
  return isMonthly(card) ? String(figure(PremWithServTax) * 2) : PremWithServTax
}
