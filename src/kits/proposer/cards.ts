import { getCorrectAge } from '../../core/dates'
import type { Masters } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import { maritalCodeOf } from '../../core/people'
import { tidy } from '../../core/words'
import type { ProposalProduct } from '../proposal/definition'
import { genderText } from '../proposal/gender'

/** Writes into the cards what follows from the entries. */
export function completeCards(
  product: ProposalProduct,
  members: MemberCard[],
  occupations: Masters['Occupation'],
  now: Date,
) {
  for (const member of members) {
    member.proposerName = member.proposerName && tidy(member.proposerName)
    const occupation = occupations.find(({ OccCode }) => OccCode === member.occupationCode)
    if (occupation) member.occupation = occupation.OccTitle
  }
  const [proposer] = members
  Object.assign(proposer, {
    genderText: genderText(proposer.Gender ?? '', product),
    ageText: getCorrectAge(proposer.age, now),
    maritalCode: maritalCodeOf(proposer.maritalStatus),
    pan: proposer.pan?.toUpperCase(),
  })
}
