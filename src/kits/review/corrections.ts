import { isValidMobile, matchEmail, matchPan } from '../../core/checks'
import type { MemberCard } from '../../core/members'
import { type Check, firstRefusal } from '../proposer/checks'

const ofContact: Check[] = [
  ['proposerEmail', card => !card.proposerEmail?.trim(), 'Please enter proposer email'],
  ['proposerEmail', card => !matchEmail(card.proposerEmail ?? ''), 'Please enter valid email id'],
  ['mobile', card => !card.mobile?.trim(), 'Please enter mobile no'],
  ['mobile', ({ mobile = '' }) => mobile.length < 10, 'Please enter 10 digit mobile number'],
  ['mobile', card => !isValidMobile(card.mobile ?? ''), 'Please enter valid mobile no'],
  ['address', card => !card.address?.trim(), 'Please enter your address'],
]

const noPan: Check = ['pan', ({ title, pan }) => title === 'Self' && !pan, 'Please enter your pan']

const ofInsured: Check[] = [
  ['pan', ({ title, pan }) => title === 'Self' && pan && !matchPan(pan), 'Please enter valid pan'],
  ['nominee', ({ nominee }) => !nominee, 'Please enter nominee name'],
  ['NomineeRelation', ({ NomineeRelation }) => !NomineeRelation, 'Please enter nominee relation'],
]

/** The first thing that is wrong with the proposer's corrected contact. */
export const contactRefusal = (proposer: MemberCard) => firstRefusal(ofContact, proposer)

/** The first thing that is wrong with an insured person's corrected details. */
export const insuredRefusal = (member: MemberCard, needsPan: boolean) =>
  firstRefusal(needsPan ? [noPan, ...ofInsured] : ofInsured, member)
