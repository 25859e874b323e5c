import { isValidMobile, matchEmail, matchPan } from '../../core/checks'
import type { MemberCard } from '../../core/members'
import type { Refusal } from '../../ui/ui'

type Check = [field: keyof MemberCard, fails: boolean, toast: string]

function firstOf(checks: Check[]): Refusal | undefined {
  const [field, , toast] = checks.find(([, fails]) => fails) ?? []
  return toast ? { field, toast } : undefined
}

/** The first thing that is wrong with the proposer's corrected contact. */
export const contactRefusal = ({ proposerEmail = '', mobile = '', address = '' }: MemberCard) =>
  firstOf([
    ['proposerEmail', !proposerEmail.trim(), 'Please enter proposer email'],
    ['proposerEmail', !matchEmail(proposerEmail), 'Please enter valid email id'],
    ['mobile', !mobile.trim(), 'Please enter mobile no'],
    ['mobile', mobile.length < 10, 'Please enter 10 digit mobile number'],
    ['mobile', !isValidMobile(mobile), 'Please enter valid mobile no'],
    ['address', !address.trim(), 'Please enter your address'],
  ])

/** The first thing that is wrong with an insured person's corrected details. */
export const insuredRefusal = ({ title, pan, nominee, NomineeRelation }: MemberCard) =>
  firstOf([
    ['pan', title === 'Self' && !pan, 'Please enter your pan'],
    ['pan', title === 'Self' && !matchPan(pan ?? ''), 'Please enter valid pan'],
    ['nominee', !nominee, 'Please enter nominee name'],
    ['NomineeRelation', !NomineeRelation, 'Please enter nominee relation'],
  ])
