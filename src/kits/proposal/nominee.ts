import type { AppData } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import {
  getRelationForOtherMembers,
  NomineeRelationCheck,
  type RelationOption,
  relationOptions,
} from '../../core/relations'
import type { ProposalProduct } from './definition'

export interface NomineeForm {
  nomineeRelation: string
  nomineeName: string
  /** The nominee's date of birth "DD-MM-YYYY". */
  nomineeDate: string
  appointeeName: string
  appointeeRelation: string
  /** The appointee's date of birth; absent where the product does not ask for it. */
  appointeeAge?: string
}

export type Appointee = Pick<NomineeForm, 'appointeeName' | 'appointeeRelation' | 'appointeeAge'>

/** The fields of an appointee, filled from a card, or empty. */
export const appointeeOf = (
  { asksAppointeeBirth }: ProposalProduct,
  { appointeeName = '', appointeeRelation = '', appointeeAge = '' }: Partial<Appointee> = {},
): Appointee => ({ appointeeName, appointeeRelation, ...(asksAppointeeBirth && { appointeeAge }) })

/** Whom the proposer can name. The proposer and the titles given are never on offer. */
export function nomineeOptions(
  { notNominated = [] }: ProposalProduct,
  data: AppData | undefined,
  members: MemberCard[],
) {
  const isSingle = ['Divorced', 'Single', 'Widow / Widower'].includes(members[0].maritalStatus)
  return relationOptions(NomineeRelationCheck(data, isSingle ? 'S' : 'M'), members, [
    'Self',
    'Proposer',
    ...notNominated,
  ])
}

/**
 * Whether the nominee entered may be somebody's under another relation too: a divorced proposer keeps who was
 * typed, but an insured person has one relation only.
 */
export const keepsNominee = (
  members: MemberCard[],
  { nomineeName, nomineeDate }: Pick<NomineeForm, 'nomineeName' | 'nomineeDate'>,
) =>
  members[0].maritalStatus === 'Divorced' &&
  !members.some(({ proposerName, age }) => proposerName === nomineeName.trim() || age === nomineeDate)

/** Who can act for a minor, where the master data has no say. */
export const usualAppointees: RelationOption[] = [
  { Code: 'MOTH', title: 'Mother' },
  { Code: 'FATH', title: 'Father' },
  { Code: 'UNCLE', title: 'Uncle' },
  { Code: 'AUNT', title: 'Aunt' },
  { Code: 'SIST', title: 'Sister' },
  { Code: 'BROTH', title: 'Brother' },
]

/** The proposer gets the nominee of the form; everybody else gets the proposer, where the review named no other. */
export function writeNominee(product: ProposalProduct, members: MemberCard[], form: NomineeForm) {
  const { appointeeOnEveryCard, relationTo = getRelationForOtherMembers } = product
  const [proposer, ...others] = members
  const nominee = form.nomineeName.trim()
  const appointee = { appointeeMember: form.appointeeName, AptRelWithominee: form.appointeeRelation }
  Object.assign(proposer, {
    nominee,
    nomineeInsured: others.some(
      ({ title, proposerName }) => title === form.nomineeRelation && proposerName === nominee,
    ),
    NomineeRelation: form.nomineeRelation,
    nomineeAge: form.nomineeDate,
    ...appointeeOf(product, form),
    ...appointee,
  })
  for (const member of others.filter(({ nomineeInsured }) => nomineeInsured !== false)) {
    Object.assign(member, {
      nominee: proposer.proposerName,
      NomineeRelation: relationTo(member.title, proposer.Gender) ?? '',
      nomineeAge: proposer.age,
      ...appointeeOf(product),
      ...(appointeeOnEveryCard ? appointee : { appointeeMember: '', AptRelWithominee: '' }),
    })
  }
}

/** Leaves the proposer without a nominee. */
export const forgetNominee = (product: ProposalProduct, members: MemberCard[]) =>
  writeNominee(product, members, {
    nomineeRelation: '',
    nomineeName: '',
    nomineeDate: '',
    appointeeName: '',
    appointeeRelation: '',
  })
