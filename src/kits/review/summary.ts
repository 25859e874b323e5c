import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'

export interface PolicySummary {
  policyType: string
  policyTerm: string
  premium: string | null
  installment: string
  totalSI: string | null
}

type Grouping = (amount: string | number) => string | null

/** Some products keep the price on a card as it was shown there. */
const ungrouped = (price = '') => price.replaceAll(',', '')

/** The chosen plan in the words of the review. A floater shares one sum insured. */
export function cardSummary(card: PlanCard, isIndividual: boolean, group: Grouping): PolicySummary {
  const insured = [card.Request.BeneficiaryDetails.Member].flat()
  const sums = (isIndividual ? insured : insured.slice(0, 1)).map(({ SumInsured }) =>
    Math.trunc(Number(SumInsured)),
  )
  return {
    policyType: isIndividual ? 'Individual' : 'Family Floater',
    policyTerm: String((isIndividual ? card.ptTitle : card.DurationYears) ?? ''),
    premium: group(isIndividual ? card.CalculatedServiceResp.PremWithServTax : ungrouped(card.showPrice)),
    installment: card.Installment,
    totalSI: group(sums.reduce((sum, amount) => sum + amount, 0)),
  }
}

const genders: Record<string, string> = { M: 'Male', F: 'Female' }
const opposite: Record<string, string> = { M: 'Female', F: 'Male' }

/** Writes the texts of the insured tab into a member's card. `thirdGender` is the product's word for "T". */
export function describeMember(member: MemberCard, proposer: MemberCard, thirdGender: string) {
  const title = member.title.toLowerCase()
  member.titleProposer = title === 'self' ? 'Proposer' : member.title
  member.smokingText = member.smoking === true || member.smoking === 'Y' ? 'Smoker' : 'Non-Smoker'
  if (title === 'spouse' || title === 'live-in partner') {
    member.genderText = opposite[proposer.Gender ?? ''] ?? thirdGender
  } else if (/daughter|mother|sister/.test(title)) {
    member.genderText = genders.F
  } else if (/son|father|brother/.test(title)) {
    member.genderText = genders.M
  }
}
