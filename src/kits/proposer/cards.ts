import { getCorrectAge } from '../../core/dates'
import type { Masters } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import { maritalCodeOf } from '../../core/people'
import { tidy } from '../../core/words'
import type { ProposalProduct } from '../proposal/definition'
import { genderText, insuredGender } from '../proposal/gender'

export type Occupations = Masters['Occupation']

/** Writes into the cards what follows from the entries. */
export function completeCards(
  product: ProposalProduct,
  members: MemberCard[],
  occupationsOf: (member: MemberCard) => Occupations,
  now: Date,
) {
  for (const member of members) {
    member.proposerName = member.proposerName && tidy(member.proposerName)
    const occupation = occupationsOf(member).find(({ OccCode }) => OccCode === member.occupationCode)
    if (occupation) member.occupation = occupation.OccTitle
    if (member.age) member.ageText = getCorrectAge(member.age, now)
  }
  const [proposer] = members
  Object.assign(proposer, {
    genderText: genderText(proposer.Gender ?? '', product),
    InsuredSalutation: { M: 'MR', F: 'MRS' }[proposer.Gender ?? ''] ?? 'MRX',
    maritalCode: maritalCodeOf(proposer.maritalStatus, product.statuses),
    email: proposer.proposerEmail,
    address: proposer.address?.trim(),
    pan: proposer.pan?.toUpperCase(),
  })
}

/** Everybody else's gender, as the relation and the proposer's own tell it: where they do not, it is asked. */
export function writeGenders(product: ProposalProduct, [proposer, ...others]: MemberCard[]) {
  for (const member of others) {
    const Gender = insuredGender(proposer.Gender, member, product.thirdGenderPartner)
    if (Gender) Object.assign(member, { Gender, genderText: genderText(Gender, product) })
  }
}
