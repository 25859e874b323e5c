import { isSameDay } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import { type BeneficiaryRow, type PlanCard, pricedRows } from '../../core/records'
import type { Purchase } from '../../core/sale'
import type { ProposalProduct } from './definition'
import { pairCards } from './pairing'

/** An insured person's date of birth as it was priced: the back end repeats it with a time. */
export const pricedDate = ({ InsuredDob }: BeneficiaryRow) => (InsuredDob ?? '').split(' ')[0]

/**
 * Whether the insured persons, or one of them, still have the dates of birth that a premium was worked
 * out for. Who was priced without one can have any.
 */
export function isAsPriced({ Request }: PlanCard, members: MemberCard[], one?: MemberCard): boolean {
  const cards = pairCards(Request.BeneficiaryDetails.Member, members)
  const hasChanged = (row: BeneficiaryRow, card: MemberCard) =>
    (!one || card === one) && !!pricedDate(row) && !isSameDay(pricedDate(row), card.age)
  return !!cards && !pricedRows(Request).some((row, i) => hasChanged(row, cards[i]))
}

/** Whether a premium has no deductible, whatever was chosen. Where its persons name none, the chosen one holds. */
export const isWithoutDeductible = ({ deductibleIsCover }: ProposalProduct, { Request }: PlanCard) =>
  !deductibleIsCover &&
  pricedRows(Request).every(({ DeductibleDiscount = Number.NaN }) => Number(DeductibleDiscount) === 0)

/** What can be done about another date of birth. Behind a proposal from the dashboard lie no premiums. */
export const notPriced = ({ isResumed }: Purchase) =>
  isResumed
    ? 'This proposal was priced for another date of birth. Please begin a new quote from the home page.'
    : 'A date of birth has changed. Please go back and choose a premium again.'
