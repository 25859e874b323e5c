import type { MemberCard } from '../../core/members'
import { getRelationForOtherMembers } from '../../core/relations'
import type { ProposalProduct } from './definition'

export interface NomineeForm {
  nomineeRelation: string
  nomineeName: string
  /** The nominee's date of birth "DD-MM-YYYY". */
  nomineeDate: string
  appointeeName: string
  appointeeRelation: string
}

/** The proposer gets the nominee of the form; everybody else gets the proposer. */
export function writeNominee(
  { appointeeOnEveryCard }: ProposalProduct,
  members: MemberCard[],
  form: NomineeForm,
) {
  const [proposer, ...others] = members
  const appointee = { appointeeMember: form.appointeeName, AptRelWithominee: form.appointeeRelation }
  Object.assign(proposer, {
    nominee: form.nomineeName,
    NomineeRelation: form.nomineeRelation,
    nomineeAge: form.nomineeDate,
    appointeeName: form.appointeeName,
    appointeeRelation: form.appointeeRelation,
    ...appointee,
  })
  for (const member of others) {
    Object.assign(member, {
      nominee: proposer.proposerName,
      NomineeRelation: getRelationForOtherMembers(member.title, proposer.Gender) ?? '',
      nomineeAge: proposer.age,
      appointeeName: '',
      appointeeRelation: '',
      ...(appointeeOnEveryCard ? appointee : { appointeeMember: '', AptRelWithominee: '' }),
    })
  }
}
