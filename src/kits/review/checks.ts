import { isValidMobile, matchEmail, matchPan } from '../../core/checks'
import type { MemberCard } from '../../core/members'
import { refusalOf } from '../../core/refusals'

/** The first thing that is wrong with the proposer's corrected contact. */
export function contactRefusal(proposer: MemberCard) {
  const { proposerEmail, mobile = '', address } = proposer
  return refusalOf(
    [
      [!proposerEmail?.trim(), 'Please enter proposer email', 'proposerEmail'],
      [!matchEmail(proposerEmail ?? ''), 'Please enter valid email id', 'proposerEmail'],
      [!mobile.trim(), 'Please enter mobile no', 'mobile'],
      [mobile.length < 10, 'Please enter 10 digit mobile number', 'mobile'],
      [!isValidMobile(mobile), 'Please enter valid mobile no', 'mobile'],
      [!address?.trim(), 'Please enter your address', 'address'],
    ],
    proposer,
  )
}

/** The first thing that is wrong with an insured person's corrected details. */
export function insuredRefusal(member: MemberCard, needsPan: boolean) {
  const { title, pan, nominee, NomineeRelation } = member
  const hasPan = title === 'Self'
  return refusalOf(
    [
      [hasPan && needsPan && !pan, 'Please enter your pan', 'pan'],
      [hasPan && pan && !matchPan(pan), 'Please enter valid pan', 'pan'],
      [!nominee, 'Please enter nominee name', 'nominee'],
      [!NomineeRelation, 'Please enter nominee relation', 'NomineeRelation'],
    ],
    member,
  )
}
