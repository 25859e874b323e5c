import type { MemberCard } from '../../core/members'
import type { BeneficiaryRow, PlanCard } from '../../core/records'
import type { Purchase } from '../../core/sale'
import type { ProposalProduct } from './definition'
import { pairCards } from './pairing'

/** An insured person's date of birth as it was priced: the back end repeats it with a time. */
export const pricedDate = ({ InsuredDob }: BeneficiaryRow) => (InsuredDob ?? '').split(' ')[0]

/** The same day, however it is written: "3/8/1992" or "03-08-1992". */
const day = (date: string) => date.split(/[-/]/).map(Number).join('-')

/**
 * Whether the insured persons, or one of them, still have the dates of birth that a premium was worked
 * out for. Who was priced without one can have any.
 */
export function isAsPriced({ Request }: PlanCard, members: MemberCard[], one?: MemberCard): boolean {
  const { Member } = Request.BeneficiaryDetails
  const cards = pairCards(Member, members)
  const hasChanged = (row: BeneficiaryRow, card: MemberCard) =>
    (!one || card === one) && !!pricedDate(row) && day(pricedDate(row)) !== day(card.age)
  return !!cards && ![Member].flat().some((row, i) => hasChanged(row, cards[i]))
}

/** Whether a premium has no deductible, whatever was chosen. Where its persons name none, the chosen one holds. */
export const isWithoutDeductible = ({ deductibleIsCover }: ProposalProduct, { Request }: PlanCard) =>
  !deductibleIsCover &&
  [Request.BeneficiaryDetails.Member]
    .flat()
    .every(({ DeductibleDiscount = Number.NaN }) => Number(DeductibleDiscount) === 0)

/** What can be done about another date of birth. Behind a proposal from the dashboard lie no premiums. */
export const notPriced = ({ isResumed }: Purchase) =>
  isResumed
    ? 'This proposal was priced for another date of birth. Please begin a new quote from the home page.'
    : 'A date of birth has changed. Please go back and choose a premium again.'
