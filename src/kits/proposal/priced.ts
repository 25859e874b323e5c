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
 * out for. A person who was priced without a date of birth can have any.
 */
export function isAsPriced({ Request }: PlanCard, members: MemberCard[], one?: MemberCard): boolean {
  const cards = pairCards(Request.BeneficiaryDetails.Member, members)
  const hasChanged = (row: BeneficiaryRow, card: MemberCard) =>
    (!one || card === one) && !!pricedDate(row) && !isSameDay(pricedDate(row), card.age)
  return !!cards && !pricedRows(Request).some((row, i) => hasChanged(row, cards[i]))
}

/** Whether a premium has no deductible, whatever was chosen. If its rows do not mention one, the chosen one holds. */
export const isWithoutDeductible = ({ deductibleIsCover }: ProposalProduct, { Request }: PlanCard) =>
  !deductibleIsCover &&
  pricedRows(Request).every(({ DeductibleDiscount = Number.NaN }) => Number(DeductibleDiscount) === 0)

/** Says what to do about a changed date of birth. A proposal from the dashboard has no premiums to go back to. */
export const notPriced = ({ isResumed }: Purchase) =>
  isResumed
    ? 'This proposal was priced for another date of birth. Please begin a new quote from the home page.'
    : 'A date of birth has changed. Please go back and choose a premium again.'
