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

/** For products that know each person's own gender, which need not follow from the proposer's. */
export function describeGender(member: MemberCard, product: ProposalProduct) {
  if (member.Gender) member.genderText = genderText(member.Gender, product)
}

/** For products that ask everybody about tobacco. */
export function describeTobacco(member: MemberCard) {
  member.tobbaccoText = member.tobbacco === 'Y' ? 'Tobbacco consumer' : 'Non Tobbacco consumer'
}
