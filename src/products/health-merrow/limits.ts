import { furtherRelatives, isLiveIn, type MemberCard, merrowMembers } from '../../core/members'
import type { SumInsuredOption } from '../../core/sums'
import { ALONE, NOT_IMMEDIATE, tooMany, when } from '../../kits/member-entry/checks'
import { hasPartner, isTheirs, needsPartner, partnerBy } from '../../kits/member-entry/relatives'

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

/** Whom the plan "merrow" insures as a family. It has another name for the partner, who is not insured with it. */
export const merrowFamily = [
  ...merrowMembers.filter(code => !isLiveIn(code)),
  ...['Live-in Relationship', 'MOTHER-IN-LAW', 'FATHER-IN-LAW'],
  ...furtherRelatives,
]

/** A date of birth may be corrected after the members' page: past this age nobody is insured without the partner. */
export const partnerRefusal = ([self, ...others]: MemberCard[]) =>
  when(
    needsPartner(self, ALONE, hasPartner) && !others.some(({ code }) => isTheirs(self.maritalStatus, code)),
    `Please enter ${partnerBy(self.maritalStatus)} details.`,
  )

/** Why a family cannot have a plan. */
export const relationRefusal = ({ title }: SumInsuredOption, members: MemberCard[]) =>
  when(
    title.toLowerCase() === 'merrow' && members.some(({ code }) => !merrowFamily.includes(code)),
    NOT_IMMEDIATE,
  )
