import { getCorrectAge } from '../../core/dates'
import type { Masters } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import { marriedStatusArray } from '../member-entry/form'

const genders: Record<string, string> = { M: 'Male', F: 'Female' }

/** Writes into the cards what follows from the entries. */
export function completeCards(
  members: MemberCard[],
  occupations: Masters['Occupation'],
  thirdGender: string,
  now: Date,
) {
  for (const member of members) {
    member.proposerName = member.proposerName?.trim().replace(/\s+/g, ' ')
    const occupation = occupations.find(({ OccCode }) => OccCode === member.occupationCode)
    if (occupation) member.occupation = occupation.OccTitle
  }
  const [proposer] = members
  const status = marriedStatusArray.find(({ code }) => code === proposer.maritalStatus)
  Object.assign(proposer, {
    genderText: genders[proposer.Gender ?? ''] ?? thirdGender,
    ageText: getCorrectAge(proposer.age, now),
    maritalCode: status?.maritalCode ?? 'S',
    pan: proposer.pan?.toUpperCase(),
  })
}
