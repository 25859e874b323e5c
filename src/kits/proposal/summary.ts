import { figure, rupees, spokenSum } from '../../core/amounts'
import { type PlanCard, pricedRows } from '../../core/records'
import { paidEvery } from '../../core/words'
import type { ProposalProduct } from './definition'

/** The chosen plan in words. An individual policy is known by its `ptTitle`, or for a top-up by the policy type. */
export function cardSummary(card: PlanCard) {
  const isIndividual = card.ptTitle !== undefined || /I$/.test(card.Request.PolicyType)
  const sums = pricedRows(card.Request).map(({ SumInsured }) => Math.trunc(figure(SumInsured)))
  return {
    policyType: isIndividual ? 'Individual' : 'Family Floater',
    policyTerm: card.ptTitle ?? card.DurationYears ?? '',
    premium: isIndividual ? card.CalculatedServiceResp.PremWithServTax : card.showPrice,
    installment: card.Installment,
    // A floater shares one sum insured. A vehicle's card has no persons, and so no sum.
    totalSI: isIndividual ? sums.reduce((total, sum) => total + sum, 0) : sums[0],
  }
}

/** What is being sold, in sight on every page until it is paid: product, cover and premium. */
export function saleLine(product: Pick<ProposalProduct, 'title' | 'onePayment'>, card: PlanCard): string {
  const { totalSI, premium } = cardSummary(card)
  const price = rupees(product.onePayment?.(card) ?? premium)
  const per = paidEvery[card.Installment?.toUpperCase()]
  return [product.title, totalSI ? spokenSum(totalSI) : '', per ? `${price} ${per}` : price]
    .filter(Boolean)
    .join(' · ')
}
