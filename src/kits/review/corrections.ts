import { isValidMobile, matchEmail, matchPan } from '../../core/checks'
import type { MemberCard } from '../../core/members'

/** The first thing that is wrong with the proposer's corrected contact. */
export function contactRefusal({ proposerEmail = '', mobile = '', address = '' }: MemberCard) {
  if (!proposerEmail.trim()) return 'Please enter proposer email'
  if (!matchEmail(proposerEmail)) return 'Please enter valid email id'
  if (!mobile.trim()) return 'Please enter mobile no'
  if (mobile.length < 10) return 'Please enter 10 digit mobile number'
  if (!isValidMobile(mobile)) return 'Please enter valid mobile no'
  if (!address.trim()) return 'Please enter your address'
  return undefined
}

/** The first thing that is wrong with an insured person's corrected details. */
export function insuredRefusal({ title, pan, nominee, NomineeRelation }: MemberCard) {
  if (title === 'Self' && !pan) return 'Please enter your pan'
  if (title === 'Self' && !matchPan(pan ?? '')) return 'Please enter valid pan'
  if (!nominee) return 'Please enter nominee name'
  if (!NomineeRelation) return 'Please enter nominee relation'
  return undefined
}
