import { isYes, type MemberCard } from '../../core/members'
import type { ProposalProduct } from '../proposal/definition'
import { genderText, insuredGender } from '../proposal/gender'

/** Writes the texts of the insured tab into a member's card. */
export function describeMember(member: MemberCard, proposer: MemberCard, product: ProposalProduct) {
  member.titleProposer = member.title === 'Self' ? 'Proposer' : member.title
  member.smokingText = isYes(member.smoking) ? 'Smoker' : 'Non-Smoker'
  const gender = insuredGender(proposer.Gender, member, true)
  if (gender) member.genderText = genderText(gender, product)
}

/** As it is sent, where each person's own is known: it need not follow from the proposer's. */
export function describeGender(member: MemberCard, product: ProposalProduct) {
  if (member.Gender) member.genderText = genderText(member.Gender, product)
}

/** Where tobacco was asked of everybody. */
export function describeTobacco(member: MemberCard) {
  member.tobbaccoText = member.tobbacco === 'Y' ? 'Tobbacco consumer' : 'Non Tobbacco consumer'
}
