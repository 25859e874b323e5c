import { isYes, type MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import type { ProposalProduct } from '../proposal/definition'
import { genderText, insuredGender } from '../proposal/gender'

/** The chosen plan in the words of the review. Only the card of an individual policy has a `ptTitle`. */
export function cardSummary(card: PlanCard) {
  const isIndividual = card.ptTitle !== undefined
  const sums = [card.Request.BeneficiaryDetails.Member]
    .flat()
    .map(({ SumInsured }) => Math.trunc(Number(SumInsured)))
  return {
    policyType: isIndividual ? 'Individual' : 'Family Floater',
    policyTerm: card.ptTitle ?? card.DurationYears ?? '',
    premium: isIndividual ? card.CalculatedServiceResp.PremWithServTax : card.showPrice,
    installment: card.Installment,
    // A floater shares one sum insured.
    totalSI: isIndividual ? sums.reduce((total, sum) => total + sum) : sums[0],
  }
}

/** Writes the texts of the insured tab into a member's card. */
export function describeMember(member: MemberCard, proposer: MemberCard, product: ProposalProduct) {
  member.titleProposer = member.title === 'Self' ? 'Proposer' : member.title
  member.smokingText = isYes(member.smoking) ? 'Smoker' : 'Non-Smoker'
  const gender = insuredGender(proposer.Gender, member, true)
  if (gender) member.genderText = genderText(gender, product)
}
