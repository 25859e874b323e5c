import type { AppData } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import {
  getRelationForOtherMembers,
  NomineeRelationCheck,
  type RelationOption,
  relationOptions,
} from '../../core/relations'
import { isSameName } from '../../core/words'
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

/** The insured person whom a nominee's relation and name mean. */
export const insuredNominee = (members: MemberCard[], relation: string, name?: string) =>
  members.find(({ title, proposerName }) => title === relation && isSameName(proposerName, name))

/** Everybody but the proposer has the proposer for a nominee, until the review names another. */
const withProposersNominee = ([, ...others]: MemberCard[]) =>
  others.filter(({ nomineeInsured }) => nomineeInsured !== false)

/** The proposer gets the nominee of the form; everybody else gets the proposer, where the review named no other. */
export function writeNominee(product: ProposalProduct, members: MemberCard[], form: NomineeForm) {
  const { relationTo = getRelationForOtherMembers } = product
  const [proposer] = members
  for (const member of withProposersNominee(members)) {
    Object.assign(member, {
      nominee: proposer.proposerName,
      NomineeRelation: relationTo(member.title, proposer.Gender) ?? '',
      nomineeAge: proposer.age,
      ...appointeeOf(product),
      appointeeMember: '',
      AptRelWithominee: '',
    })
  }
  writeOwnNominee(product, members, form)
}

/** The proposer's nominee alone, with the appointee wherever the product keeps one. */
export function writeOwnNominee(product: ProposalProduct, members: MemberCard[], form: NomineeForm) {
  const { nomineeRelation, nomineeName, nomineeDate, appointeeName, appointeeRelation } = form
  const appointee = { appointeeMember: appointeeName, AptRelWithominee: appointeeRelation }
  Object.assign(members[0], {
    nominee: nomineeName.trim(),
    nomineeInsured: !!insuredNominee(members, nomineeRelation, nomineeName),
    NomineeRelation: nomineeRelation,
    nomineeAge: nomineeDate,
    ...appointeeOf(product, form),
    ...appointee,
  })
  if (!product.appointeeOnEveryCard) return
  for (const member of withProposersNominee(members)) Object.assign(member, appointee)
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
