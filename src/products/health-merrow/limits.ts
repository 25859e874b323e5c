import { furtherRelatives, isLiveIn, type MemberCard, merrowMembers } from '../../core/members'
import { ALONE, partner, personsRefusal, tooMany, when } from '../../kits/member-entry/checks'

const LARGEST_FAMILY = 5
const MOST_INDIVIDUALS = 9
/** With one of these sums for the proposer, the number of persons is limited. */
const lowSums = ['si001', 'si002', 'si003']

/** Why so many persons cannot be insured together. */
export const sizeRefusal = (members: MemberCard[], individual: boolean) =>
  individual
    ? when(
        members.length > MOST_INDIVIDUALS && lowSums.includes(members[0].insuredCode),
        tooMany(MOST_INDIVIDUALS),
      )
    : when(members.length > LARGEST_FAMILY, tooMany(LARGEST_FAMILY))

/** Whom the plan "merrow" insures as a family. Live-in partners are refused: their cards have another code. */
export const merrowFamily = [
  ...merrowMembers.filter(code => !isLiveIn(code)),
  ...['Live-in Relationship', 'MOTHER-IN-LAW', 'FATHER-IN-LAW'],
  ...furtherRelatives,
]

/** Past the age `ALONE`, the partner has to be insured too, even if status or date of birth is corrected late. */
export const familyRefusal = (members: MemberCard[]) => personsRefusal(members, [partner(ALONE)])
